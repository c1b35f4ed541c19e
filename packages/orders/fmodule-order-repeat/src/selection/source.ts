import {EProductSource} from '@lmco/smodule-analytics';

export const SOURCE = {source: EProductSource.RepeatOrderScreen};
