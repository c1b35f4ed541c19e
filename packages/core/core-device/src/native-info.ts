import {getNativeVersion} from './app-system-info';

export const NativeInfo = {shared: {getNativeVersion}} as const;
