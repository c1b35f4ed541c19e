import type {StateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {promoCode} from '@lmco/smodule-promo-code';
import {useFocusedEffect} from '@lmco/utils-views/views';
import type {REFERRAL_BONUS_CARD_SCREEN, ReferralScreenSource} from '../ids';
import type {Msg} from '../messages';
import {makeScreenBlurredMsg, makeScreenFocusedMsg} from '../messages';
import {moduleDefinition} from '../module';
import {selector} from '../selectors';
import type {State} from '../state';
import {ReferralProgramScreenContentRedesign} from './referral-program-content';

export {t} from '../texts';

const select = (state: State, provider: StateProvider) => ({
  ...selector(state),
  copiedPromoCode: promoCode.read(provider)?.copiedPromoCode,
});

type Props = BoundProps<ReturnType<typeof select>, Msg> & {
  readonly source: ReferralScreenSource | undefined;
};

const ReferralProgram = ({state, dispatch, source}: Props) => {
  useFocusedEffect(() => {
    dispatch(makeScreenFocusedMsg(source));
    return () => dispatch(makeScreenBlurredMsg());
  }, [source, dispatch]);
  return <ReferralProgramScreenContentRedesign {...state} dispatch={dispatch} />;
};

const ConnectedReferralProgramScreen = connect(moduleDefinition, ReferralProgram, select);

/** The module outlives the screen. */
export const ReferralProgramScreen = ({
  route,
}: ScreenProps<ScreenParams<typeof REFERRAL_BONUS_CARD_SCREEN>>) => (
  <ConnectedReferralProgramScreen source={route.params?.source} addOnDisposeCallback={noop} />
);
ReferralProgramScreen.displayName = 'ReferralProgramScreen';
