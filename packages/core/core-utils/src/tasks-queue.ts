export type QueueTask = (queue: TasksQueue) => Promise<unknown>;

export type TasksQueue = {
  addToQueue(task: QueueTask): void;
  /** Number of waiting tasks, without the running one. */
  length(): number;
};

/** Runs tasks one at a time, in order. If a task fails, the next one still runs. */
export const makeTasksQueue = (): TasksQueue => {
  const waiting: QueueTask[] = [];
  let isRunning = false;

  const runAll = async () => {
    isRunning = true;
    for (let task = waiting.shift(); task; task = waiting.shift()) {
      try {
        await task(queue);
      } catch {
        // The code that added the task reports its failure.
      }
    }
    isRunning = false;
  };

  const queue: TasksQueue = {
    addToQueue: task => {
      waiting.push(task);
      if (!isRunning) runAll();
    },
    length: () => waiting.length,
  };
  return queue;
};
