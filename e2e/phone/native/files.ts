import type {Device} from '../device';
import type {NativeModules} from '../engine/bridge';
import type {Foreign} from '../engine/realm';

// The classes are created in the app's engine, but the files are kept outside it.
const CLASSES = `(({SharedObject}, {write, read}) => {
  class FileSystemPath extends SharedObject {
    constructor(uri) { super(); this.uri = uri; }
    validatePath() {}
  }
  class FileSystemFile extends FileSystemPath {
    create() {}
    write(content) { return write(this.uri, content); }
    base64() { return read(this.uri); }
  }
  return {FileSystemFile, FileSystemDirectory: FileSystemPath, cacheDirectory: 'file:///data/cache/'};
})`;

/** The time in which the phone writes a file. */
const WRITING_MS = 100;

/** The time in which the customer chooses an app in the share sheet. */
const CHOOSING_MS = 1000;

/** The share sheet of Android. */
const createAndroidSheet = ({app, shared}: Pick<Device, 'app' | 'shared'>) => {
  let isOpen = false;
  return {
    shareAsync: (uri: string) =>
      app.promise((resolve, reject) => {
        if (isOpen) return reject(app.error('Another share request is being processed now.'));
        isOpen = true;
        shared.push(uri);
        setTimeout(() => {
          isOpen = false;
          resolve();
        }, CHOOSING_MS);
      }),
  };
};

/** The native file system, and the share sheet of Android. */
export const createFiles = ({app, files, shared}: Device, classes: Foreign) => ({
  FileSystem: () =>
    app.run(CLASSES)(classes, {
      write: (uri: string, content: Uint8Array) =>
        app.promise(resolve => {
          const save = () => resolve(void files.set(uri, Buffer.from(content)));
          setTimeout(save, WRITING_MS);
        }),
      read: (uri: string) => app.resolved(files.get(uri)?.toString('base64')),
    }),
  ExpoSharing: () => createAndroidSheet({app, shared}),
});

/** The share sheet of iOS. */
export const createSheet = ({callLater, shared}: Device): NativeModules => ({
  ActionSheetManager: () => ({
    showShareActionSheetWithOptions: ({url}: {url: string}, _fail: Foreign, done: Foreign) => {
      shared.push(url);
      callLater(done, true, null);
    },
  }),
});
