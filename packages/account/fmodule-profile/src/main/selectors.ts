import type {StateProvider} from '@lmco/core-runtime';
import {instanceModuleId as authId, isAuthorized} from '@lmco/smodule-auth';
import {getSelectedCompanyIdFromStateProvider} from '@lmco/smodule-b2b-core';
import type {ReferralProgramState} from '@lmco/smodule-referral-program';
import {getReferralProgramState} from '@lmco/smodule-referral-program';
import {
  EUserInfoState,
  moduleIdCustomerSegmentation,
  selectUserSegments,
  instanceModuleId as userInfoId,
} from '@lmco/smodule-user-info';
import {getBannersCarousel, getRaffleState} from '../banners/carousel';
import type {ProfileSectionId} from './sections';
import {isSectionShown, SECTION_GROUPS} from './sections';
import type {State} from './state';
import {StateType} from './state';

export const profileMainStackSelector = (state: State, provider: StateProvider) => ({
  isAuthorized: isAuthorized(provider.getStateForId(authId)?.get()),
  // The id is 0 if no company is selected.
  isB2bProfileSelected: Boolean(getSelectedCompanyIdFromStateProvider(provider)),
  isBackButtonVisible: state.data.isBackButtonVisible,
});

export const profileAuthScreenSelector = ({
  data: {
    isShowServicesBlock,
    isPostorderingShowButtonBecomeCourier,
    isPostorderingShowButtonCareService,
    isBackButtonVisible,
    version,
  },
}: State) => ({
  isShowServicesBlock,
  isPostorderingShowButtonBecomeCourier,
  isPostorderingShowButtonCareService,
  isBackButtonVisible,
  version,
});

export const getReferralProgram = (
  state: ReferralProgramState | undefined,
): ReferralProgramState['data'] | null => (state?.data.isBannerLoaded ? state.data : null);

export type ProfileRow = {
  readonly id: ProfileSectionId;
  readonly badge?: 'new' | 'promoCodesCount';
};

const getBadge = (id: ProfileSectionId, {data}: State): ProfileRow['badge'] => {
  if (id === 'refunds' && data.isShowRefundNewBadge) return 'new';
  if (id === 'promocodes' && data.promoCodesBadgeInstanceId) return 'promoCodesCount';
  return undefined;
};

/** Returns the rows that this customer has, as a list for each card. */
export const getLineControls = (state: State, provider: StateProvider): readonly (readonly ProfileRow[])[] =>
  SECTION_GROUPS.map(group =>
    group
      .filter(id => isSectionShown(id, provider))
      .map((id): ProfileRow => ({id, badge: getBadge(id, state)})),
  ).filter(({length}) => length > 0);

/** The server's name for the 30% of customers who order most. */
const RETAINED_SEGMENT = 'retained30percentile';

const isRetainedUser = (provider: StateProvider): boolean => {
  const segments = selectUserSegments(provider.getStateForId(moduleIdCustomerSegmentation)?.get());
  return Boolean(segments?.includes(RETAINED_SEGMENT)) && isSectionShown('promocodes', provider);
};

export const profileScreenSelector = (state: State, provider: StateProvider) => {
  const user = provider.getStateForId(userInfoId)?.get();
  const referral = getReferralProgramState(provider);
  const {isBackButtonVisible, version, promoCodesBadgeInstanceId} = state.data;
  return {
    /** The last loaded profile, which stays visible while a newer one loads. */
    userInfo: user?.data.userInfo ?? null,
    isUserInfoFailed: user?.type === EUserInfoState.Error,
    isReloading: state.type === StateType.RELOADING,
    lineControls: getLineControls(state, provider),
    bannersCarousel: getBannersCarousel(getRaffleState(state), isRetainedUser(provider), referral),
    referralProgram: getReferralProgram(referral),
    isBackButtonVisible,
    version,
    promoCodesBadgeInstanceId,
  };
};

export type ProfileScreenState = ReturnType<typeof profileScreenSelector>;
