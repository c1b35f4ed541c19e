export type QueueTask = (queue: TasksQueue) => Promise<unknown>;

export type TasksQueue = {
  addToQueue(task: QueueTask): void;
  /** How many tasks wait; the running one isn't among them. */
  length(): number;
};

/** Runs tasks one at a time, in the order in which they came. A task that fails doesn't hold up the rest. */
export const makeTasksQueue = (): TasksQueue => {
  const waiting: QueueTask[] = [];
  let isRunning = false;

  const runAll = async () => {
    isRunning = true;
    for (let task = waiting.shift(); task; task = waiting.shift()) {
      try {
        await task(queue);
      } catch {
        // Whoever added the task reports its failure.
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
