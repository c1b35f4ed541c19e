const {createHash} = require('node:crypto');
const {availableParallelism} = require('node:os');
const {isMainThread, parentPort, Worker, workerData} = require('node:worker_threads');

/** Files that match contain code for one system, so the result differs between Android and iOS. */
const DEPENDS_ON_SYSTEM = /Platform|EXPO_OS|process\.env|use dom/;

/** Starts a thread that runs the default transformer of the bundler. */
const startWorker = transformer => {
  const worker = new Worker(__filename, {workerData: transformer});
  const waiting = new Map();
  let last = 0;
  let broken;
  worker.on('message', ({id, result, error}) => {
    const {resolve, reject} = waiting.get(id);
    waiting.delete(id);
    // An idle worker must not prevent the build from ending.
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
    transform: args =>
      new Promise((resolve, reject) => {
        if (broken) return reject(broken);
        last += 1;
        waiting.set(last, {resolve, reject});
        worker.ref();
        worker.postMessage({id: last, args});
      }),
  };
};

if (isMainThread) {
  let workers;
  const transformInWorker = (...args) => {
    workers ??= Array.from({length: Math.max(1, availableParallelism() - 2)}, () =>
      startWorker(require('expo/metro-config').unstable_transformerPath),
    );
    const [leastBusy] = workers.toSorted((one, other) => one.getLoad() - other.getLoad());
    return leastBusy.transform(args);
  };

  /** Results for one system, until the build for the other system has used them. */
  const results = new Map();

  /** Most files have the same result for Android and iOS, so each is transformed only once. */
  exports.transform = async (config, projectRoot, file, data, options) => {
    if (options.type === 'asset' || DEPENDS_ON_SYSTEM.test(data.toString()))
      return transformInWorker(config, projectRoot, file, data, options);
    const {platform, ...sharedOptions} = options;
    const key = createHash('sha1')
      .update(`${file} ${JSON.stringify(sharedOptions)}`)
      .update(data)
      .digest('hex');
    const other = results.get(key);
    if (other && other.platform !== platform) {
      results.delete(key);
      return other.copy;
    }
    const result = transformInWorker(config, projectRoot, file, data, options);
    // A copy, because each build changes its result. Errors are reported by the first build, so they are ignored here.
    const copy = result.then(structuredClone);
    copy.catch(() => {});
    results.set(key, {platform, copy});
    return result;
  };
} else {
  const {transform} = require(workerData);
  parentPort.on('message', async ({id, args: [config, projectRoot, file, data, options]}) => {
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
