import type {StateProvider} from '@lmco/core-runtime';
import {BlockNotice, LockWhileSaving, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import type {FormMsg, OLVA_LOYALTY_REGISTRATION_MODAL} from '../ids';
import {formMsgs} from '../ids';
import type {FormState} from '../state';
import {isButtonDisabled} from '../state';
import {AuthorizationBottomSheet, selectStatusInfo} from '../views/invitation';
import {moduleDefinition} from './module';
import {TermList, useLoyaltyRegistrationTerms} from './terms';
import {t} from './texts';

export {t} from './texts';

const select = (state: FormState, provider: StateProvider) => ({
  ...selectStatusInfo(provider, 'notRegistered'),
  checkedTermIds: state.checkedTermIds,
  isButtonDisabled: isButtonDisabled(state),
  isBusy: state.type !== 'READY',
});

type Props = BoundScreenProps<
  ReturnType<typeof select>,
  FormMsg,
  ScreenParams<typeof OLVA_LOYALTY_REGISTRATION_MODAL>
>;

const LoyaltyRegistration = ({state: {checkedTermIds, ...state}, dispatch, route}: Props) => {
  const terms = useLoyaltyRegistrationTerms(dispatch);
  useFocusedEffect(() => dispatch(formMsgs.SHEET_FOCUSED()), [dispatch]);
  return (
    <AuthorizationBottomSheet
      {...state}
      intent={route.params.flags.intent}
      name={t('modalTitle')}
      buttonTitle={t('join')}
      onPress={() => dispatch(formMsgs.REGISTER_IN_OLVA_LOYALTY())}
      onClose={() => dispatch(formMsgs.FINISH_REGISTRATION_STEP())}
      testID="OlvaLoyaltyRegistration"
    >
      {state.info ? (
        <>
          {state.info.modalAgreementStep ? (
            <Typography.BodyLBold>{state.info.modalAgreementStep.title}</Typography.BodyLBold>
          ) : null}
          <LockWhileSaving isSaving={state.isBusy}>
            <TermList
              terms={terms}
              checkedIds={checkedTermIds}
              onCheckboxValueChange={(id, isChecked) => dispatch(formMsgs.UPDATE_TERM_VALUE({id, isChecked}))}
            />
          </LockWhileSaving>
        </>
      ) : (
        <BlockNotice text={t('notLoaded')} onPress={() => dispatch(formMsgs.loadTerms())} />
      )}
    </AuthorizationBottomSheet>
  );
};

export const OlvaLoyaltyRegistration = connectToRoute(moduleDefinition, LoyaltyRegistration, select);
