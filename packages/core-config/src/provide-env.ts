import {envWith} from '@lmco/core-runtime';
import {getFullConfig} from './api';

/** The environment of features that go by the configuration; each field is read when somebody asks for it. */
export const makeProvideEnv = envWith({
  get referralLink(): string | undefined {
    return getFullConfig()?.mobileExtend.linkToRteReferralFromList;
  },
  // Awaits its feature: the business account knows whether a company is selected. Until then nobody orders for one.
  get isB2BProfile(): boolean {
    return false;
  },
  get rarorodesUuids(): readonly string[] {
    const catalogue = getFullConfig()?.rte?.treeCatalogue ?? [];
    return catalogue.filter(({type}) => type === 'rarorode').map(({uuid}) => uuid);
  },
  get uxFeedbackCategoryName(): string | null {
    return getFullConfig()?.mobileExtend.rteExtension?.uxFeedbackCategoryName || null;
  },
});
