export type FileContent = {readonly bytes: ArrayBuffer; readonly name: string; readonly type: string};

/** Stores a file and returns its URL on the device. */
export type StoreFile = (content: FileContent) => Promise<string>;
