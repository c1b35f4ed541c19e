interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds of the processor. */
  tdur?: number;
  args?: {name?: string};
}

/** By the processor's time: what else the machine does meanwhile is not the page's. */
export const findLongestTask = (trace: Buffer) => {
  const events: TraceEvent[] = JSON.parse(trace.toString()).traceEvents;
  const threads = events.filter(
    event => event.name === 'thread_name' && event.args?.name === 'CrRendererMain',
  );
  const isInPage = ({pid, tid}: TraceEvent) =>
    threads.some(thread => thread.pid === pid && thread.tid === tid);
  const tasks = events.filter(event => event.name === 'ThreadControllerImpl::RunTask' && isInPage(event));
  if (tasks.length === 0) throw new Error('The browser has traced no task');
  return Math.max(...tasks.map(({tdur = 0}) => tdur)) / 1000;
};
