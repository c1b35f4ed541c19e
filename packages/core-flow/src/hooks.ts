/** Hears of every step of a flow. */
export type FlowHooks = {
  readonly beforeExecute: (id: string) => void;
  readonly onStepComplete: (id: string, result: unknown) => void;
  readonly onStepFailure: (id: string, error: unknown) => void;
};

let reporter: FlowHooks | undefined;

/** The owner of the start-up log registers here where the steps of the standard hooks are written down. */
export const setFlowReporter = (report: FlowHooks): void => {
  reporter = report;
};

/** The standard hooks. */
export const createFlowHook = (): FlowHooks => ({
  beforeExecute: id => reporter?.beforeExecute(id),
  onStepComplete: (id, result) => reporter?.onStepComplete(id, result),
  onStepFailure: (id, error) => reporter?.onStepFailure(id, error),
});
