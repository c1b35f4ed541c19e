import type {Env} from '@lmco/core-runtime';
import {getAppConfig, instanceModuleId} from '@lmco/smodule-app-config';

/** The promotion for those who add their first company. */
export const getPromotionIdFromAppConfig = (env: Pick<Env, 'state'>): string | null => {
  const id = getAppConfig(env.state.get(instanceModuleId))?.config.mobileExtend.b2BFirstCompanyPromoId;
  return id ? String(id) : null;
};
