import type {State} from './state';
import {hasScreen} from './state';
import {t} from './texts';

/** Customers who come from their promo codes want to know how to get another one. */
const getHeaderSubtitle = (source: State['data']['referralProgramScreenSource']): string | undefined =>
  source === 'your_promocodes' ? t('subtitleForPromocodes') : undefined;

/** Returns the state for the screen. */
export const selector = (state: State) => {
  const screen = hasScreen(state) ? state.data.screen : null;
  const isFailed = state.type === 'FAILED';
  return {
    isGuest: state.type === 'DISABLED',
    isLoaded: screen !== null,
    isRefreshing: state.type === 'REFRESHING',
    isFailedReferralProgramState: isFailed,
    referralProgram: screen,
    isLoading: screen === null && !isFailed,
    isShowWithoutOrdersBlock: screen !== null && !screen.code,
    isShowWithOrdersBlock: screen?.inviteLimitExceeded === false,
    isShowLimitBlock: screen?.inviteLimitExceeded === true,
    activeGiftPromocodes: screen?.giftPromocodes?.filter(({active}) => active),
    header: screen?.headerTitle ?? '',
    description: screen?.terms?.[0] ?? '',
    headerSubtitle: getHeaderSubtitle(state.data.referralProgramScreenSource),
  };
};
export type ReferralSelection = ReturnType<typeof selector>;
