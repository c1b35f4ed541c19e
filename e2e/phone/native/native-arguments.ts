import type {Device} from '../device';

export interface Param {
  name: string;
  /** In Kotlin, Swift or the specification from which the method was generated. */
  type: string;
  isNullable: boolean;
}

const KINDS = [
  [/^Bool(ean)?$/, 'boolean'],
  [/^(Double|Float|Int(32)?|Long|Number)$/, 'number'],
  [/^(String|URL)$/, 'string'],
  [/^Function$/, 'function'],
  [/^(Array|GenericObject|Object)$/, 'object'],
] as const;

/** Reports arguments with which the native code throws, or even crashes the app. */
export const checkArguments = (
  {reportProblem}: Device,
  method: string,
  params: readonly Param[],
  args: readonly unknown[],
  required = params.length,
) => {
  if (args.length < required || args.length > params.length)
    reportProblem(`The native method ${method} got ${args.length} arguments instead of ${params.length}`);
  for (const [index, {name, type, isNullable}] of params.entries()) {
    const value = args[index] ?? null;
    const [, kind] = KINDS.find(([pattern]) => pattern.test(type)) ?? [];
    if (value === null ? !isNullable : kind && typeof value !== kind)
      reportProblem(
        `The native method ${method} doesn't accept ${value === null ? 'null' : typeof value} as "${name}"`,
      );
  }
};
