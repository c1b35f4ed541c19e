/** Whether a picture may be asked for at this address. */
export type IsPictureAddress = (uri: string) => boolean;
