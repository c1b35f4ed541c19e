import {envWith} from '@lmco/core-runtime';
import {getSelectedCompanyIdFromEnv} from '@lmco/smodule-b2b-core';
import {getFullConfig} from './api';

/** The environment of features that depend on the configuration. Each field is read when it is used. */
export const makeProvideEnv = envWith({
  get referralLink(): string | undefined {
    return getFullConfig()?.mobileExtend.linkToRteReferralFromList;
  },
  get isB2BProfile(): boolean {
    return Boolean(getSelectedCompanyIdFromEnv(this));
  },
  get rarorodesUuids(): readonly string[] {
    const catalogue = getFullConfig()?.rte?.treeCatalogue ?? [];
    return catalogue.filter(({type}) => type === 'rarorode').map(({uuid}) => uuid);
  },
  get uxFeedbackCategoryName(): string | null {
    return getFullConfig()?.mobileExtend.rteExtension?.uxFeedbackCategoryName || null;
  },
});
