import type {StateProvider} from '@lmco/core-runtime';
import type {ProfileSectionId} from '@lmco/fmodule-profile';
import {isSectionShown} from '@lmco/fmodule-profile';
import type {HandledBanner} from '@lmco/smodule-app-config';
import {instanceModuleId as appConfigId, getBannersFromAppConfig} from '@lmco/smodule-app-config';
import {getCompanyIsEdmConnectedFromStateProvider} from '@lmco/smodule-b2b-company-edm';
import {
  getCompaniesStateTypeFromStateProvider,
  getSelectedCompanyFromStateProvider,
} from '@lmco/smodule-b2b-core';
import {getIsPersonalManagerExistFromStateProvider} from '@lmco/smodule-b2b-personal-manager';

export type State = {
  readonly type: 'IDLE';
  readonly data: {readonly isCompanyBalanceFeatureEnabled: boolean};
};

export const makeInitialState = (isCompanyBalanceFeatureEnabled: boolean): State => ({
  type: 'IDLE',
  data: {isCompanyBalanceFeatureEnabled},
});

type BannerConditions = {readonly [Banner in HandledBanner]?: () => boolean};

/** A banner without a condition always shows. */
export const checkBannerAccess = (banner: HandledBanner, access: BannerConditions = {}): boolean =>
  access[banner]?.() ?? true;

/** Rows that other modules add, one list for each card. */
const SECTION_GROUPS = [
  ['ordersHistory', 'favorites'],
  ['yourAddresses', 'bankCards', 'notificationConsents'],
  ['care', 'feedback', 'aboutService', 'addRestaurant'],
] as const satisfies readonly (readonly ProfileSectionId[])[];
export type Section = (typeof SECTION_GROUPS)[number][number];

export const getB2bProfileStateProps = ({data}: State, provider: StateProvider) => {
  const edmConnection = getCompanyIsEdmConnectedFromStateProvider(provider);
  const isEdmMissing = edmConnection.type === 'READY' && !edmConnection.connected;
  const [orders = [], own = [], service = []] = SECTION_GROUPS.map(group =>
    (group as readonly Section[]).filter(id => isSectionShown(id, provider)),
  );
  return {
    ...data,
    isRefreshing: getCompaniesStateTypeFromStateProvider(provider) === 'REFRESHING',
    company: getSelectedCompanyFromStateProvider(provider),
    isEdmConnected: edmConnection.type === 'READY' && edmConnection.connected,
    isPersonalManagerExist: getIsPersonalManagerExistFromStateProvider(provider),
    banners: getBannersFromAppConfig(provider.getStateForId(appConfigId)?.get()).filter(banner =>
      checkBannerAccess(banner, {EDM_CONNECT: () => isEdmMissing}),
    ),
    sections: {orders, own, service},
  };
};
export type B2bProfileProps = ReturnType<typeof getB2bProfileStateProps>;
