import {getFullConfig} from '@lmco/smodule-app-config';

/** Whether salons and workshops around the customer can be shown. */
export const hasServices = (): boolean => getFullConfig()?.services !== undefined;
