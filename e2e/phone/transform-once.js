const {createHash} = require('node:crypto');
const {availableParallelism} = require('node:os');
const {isMainThread, parentPort, Worker, workerData} = require('node:worker_threads');

/** Where code asks which system it runs on, the build writes the answer into it. */
const ASKS_SYSTEM = /Platform|EXPO_OS|process\.env|use dom/;

/** A thread with the bundler's own transformer. */
const startWorker = transformer => {
  const worker = new Worker(__filename, {workerData: transformer});
  const waiting = new Map();
  let last = 0;
  let broken;
  worker.on('message', ({id, result, error}) => {
    const {resolve, reject} = waiting.get(id);
    waiting.delete(id);
    // Who waits for nothing more doesn't keep the build from ending.
    if (waiting.size === 0) worker.unref();
    if (error) reject(Object.assign(new Error(error.message), error));
    else resolve(result);
  });
  worker.on('error', error => {
    broken = error;
    for (const {reject} of waiting.values()) reject(error);
    waiting.clear();
  });
  return {
    getLoad: () => waiting.size,
    transform: asked =>
      new Promise((resolve, reject) => {
        if (broken) return reject(broken);
        last += 1;
        waiting.set(last, {resolve, reject});
        worker.ref();
        worker.postMessage({id: last, asked});
      }),
  };
};

if (isMainThread) {
  let workers;
  const make = (...asked) => {
    workers ??= Array.from({length: Math.max(1, availableParallelism() - 2)}, () =>
      startWorker(require('expo/metro-config').unstable_transformerPath),
    );
    const [freest] = workers.toSorted((one, other) => one.getLoad() - other.getLoad());
    return freest.transform(asked);
  };

  /** What was made for one system, until the other one comes for it. */
  const made = new Map();

  /** Both phones get the same code of nearly all files: it is made once. */
  exports.transform = async (config, projectRoot, file, data, options) => {
    if (options.type === 'asset' || ASKS_SYSTEM.test(data.toString()))
      return make(config, projectRoot, file, data, options);
    const {platform, ...alike} = options;
    const key = createHash('sha1')
      .update(`${file} ${JSON.stringify(alike)}`)
      .update(data)
      .digest('hex');
    const other = made.get(key);
    if (other && other.platform !== platform) {
      made.delete(key);
      return other.copy;
    }
    const result = make(config, projectRoot, file, data, options);
    // Each bundle changes its own. Who asked first hears of a failure.
    const copy = result.then(structuredClone);
    copy.catch(() => {});
    made.set(key, {platform, copy});
    return result;
  };
} else {
  const {transform} = require(workerData);
  parentPort.on('message', async ({id, asked: [config, projectRoot, file, data, options]}) => {
    try {
      parentPort.postMessage({
        id,
        result: await transform(config, projectRoot, file, Buffer.from(data), options),
      });
    } catch (error) {
      parentPort.postMessage({id, error: {...error, message: error.message, stack: error.stack}});
    }
  });
}
