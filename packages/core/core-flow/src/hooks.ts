/** Callbacks for every step of a flow. */
export type FlowHooks = {
  readonly beforeExecute: (id: string) => void;
  readonly onStepComplete: (id: string, result: unknown) => void;
  readonly onStepFailure: (id: string, error: unknown) => void;
};

const reporters: FlowHooks[] = [];

/**
 * Registers callbacks for every step of all flows with the default hooks, for example to log the app's start.
 */
export const addFlowReporter = (reporter: FlowHooks): void => {
  reporters.push(reporter);
};

/** Creates the default hooks, which call all registered reporters. */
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
