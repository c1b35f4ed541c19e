import {getFullConfig} from '@lmco/smodule-app-config';

/** Whether salons and workshops near the customer can be shown. */
export const hasServices = (): boolean => getFullConfig()?.services !== undefined;
