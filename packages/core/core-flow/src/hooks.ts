/** Hears of every step of a flow. */
export type FlowHooks = {
  readonly beforeExecute: (id: string) => void;
  readonly onStepComplete: (id: string, result: unknown) => void;
  readonly onStepFailure: (id: string, error: unknown) => void;
};

const reporters: FlowHooks[] = [];

/** Whoever keeps a log of the start registers here: the standard hooks tell it every step. */
export const addFlowReporter = (reporter: FlowHooks): void => {
  reporters.push(reporter);
};

/** The standard hooks. */
export const createFlowHook = (): FlowHooks => ({
  beforeExecute: id => {
    for (const reporter of reporters) reporter.beforeExecute(id);
  },
  onStepComplete: (id, result) => {
    for (const reporter of reporters) reporter.onStepComplete(id, result);
  },
  onStepFailure: (id, error) => {
    for (const reporter of reporters) reporter.onStepFailure(id, error);
  },
});
