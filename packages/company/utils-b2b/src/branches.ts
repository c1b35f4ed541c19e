/** Branches by their tax registration code. */
export const mapBranches = <Branch extends {readonly kpp: string}>(
  branches: readonly Branch[],
): Readonly<Record<string, Branch>> => Object.fromEntries(branches.map(branch => [branch.kpp, branch]));
