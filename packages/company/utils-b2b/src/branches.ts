/** Returns the branches by their KPP. */
export const mapBranches = <Branch extends {readonly kpp: string}>(
  branches: readonly Branch[],
): Readonly<Record<string, Branch>> => Object.fromEntries(branches.map(branch => [branch.kpp, branch]));
