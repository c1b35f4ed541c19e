export type FileContent = {readonly bytes: ArrayBuffer; readonly name: string; readonly type: string};

/** Gives the address under which the device has the file now. */
export type KeepFile = (content: FileContent) => Promise<string>;
