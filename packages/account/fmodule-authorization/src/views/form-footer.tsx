import {combineTestID} from '@lmco/utils-views';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {PartnersAgreementCheckbox, PrivacyTerms, PromoTermsCheckbox} from './agreements';
import type {FormData} from './view-data';

type Props = {
  readonly state: FormData;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

/** The customer's consents. A signed-in customer has already answered the optional ones. */
export const FormFooter = ({state, dispatch, testID}: Props) => (
  <>
    {state.isPhoneConfirmation ? null : (
      <>
        <PromoTermsCheckbox
          value={state.isPromoTermsAccepted}
          onValueChange={isAccepted => dispatch(msgs.acceptPromoTerms(isAccepted))}
          onShowAgreementHandler={() => dispatch(msgs.showPromoTerms())}
          promoTermsPart1Text={state.promoTermsPart1Text}
          promoTermsPart2Text={state.promoTermsPart2Text}
          testID={testID}
        />
        <PartnersAgreementCheckbox
          value={state.isPartnersAgreementAccepted}
          onValueChange={isAccepted => dispatch(msgs.acceptPartnersAgreement(isAccepted))}
          testID={testID}
        />
      </>
    )}
    <PrivacyTerms
      onPress={() => dispatch(msgs.openPrivacyTerms())}
      textPart1={state.textPart1PrivacyTerms}
      textPart2={state.textPart2PrivacyTerms}
      testID={combineTestID(testID, 'PrivacyTerms')}
    />
  </>
);
