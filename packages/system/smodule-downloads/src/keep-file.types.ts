export type FileContent = {readonly bytes: ArrayBuffer; readonly name: string; readonly type: string};

/** Stores a file and returns its URL on the device. */
export type KeepFile = (content: FileContent) => Promise<string>;
