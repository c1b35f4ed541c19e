import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BBText, Checkbox, CheckboxLabeled, Link, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollToFieldAnchor} from '@lmco/smodule-form/views';
import type {PropsWithChildren} from 'react';
import {Pressable, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {FilledForm} from '../state';
import {CONSENT_FIELD} from '../state';
import {t} from '../texts';

type Props = {readonly filled: FilledForm; readonly dispatch: (message: Msg) => void};

/** The checkboxes with the customer's consents. None is preselected. */
export const Consents = ({filled, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {form, isConsentGiven, isConsentMissing, isNewsletterAccepted} = filled;
  const {consentTitle, consentUrl, requestAdvertisingNewsletter} = form.personalDataConsent;
  const {policyTitle, policyUrl} = form.privacyPolicy;
  const agree = (isChecked: boolean) => dispatch(msgs.CONSENT_AND_PRIVACY_CHECKED(isChecked));
  const linkTo =
    (url: string) =>
    ({children}: PropsWithChildren) => (
      // Not the other way round: Android's screen reader presses the innermost text.
      <Typography.BodyM style={styles.link}>
        <Link color="primary" onPress={() => dispatch(msgs.linkPressed({url}))}>
          {children}
        </Link>
      </Typography.BodyM>
    );
  return (
    <View style={styles.consents}>
      <ScrollToFieldAnchor path={CONSENT_FIELD} scrollOrder={Number.MAX_SAFE_INTEGER}>
        <View style={styles.row}>
          <Checkbox
            isChecked={isConsentGiven}
            isError={isConsentMissing}
            onValueChange={agree}
            accessibilityLabel={t('consentLabel', {consentTitle, policyTitle})}
            prefixTestID="LeadConsent"
          />
          {/* The text beside the links checks the box too. Keyboards and screen readers use the box itself. */}
          <Pressable
            accessible={false}
            tabIndex={-1}
            onPress={() => agree(!isConsentGiven)}
            style={styles.text}
          >
            <Typography.BodyM style={isConsentMissing && styles.missing}>
              <BBText
                text={t('consent', {consentTitle, policyTitle})}
                codes={{consent: linkTo(consentUrl), policy: linkTo(policyUrl)}}
              />
            </Typography.BodyM>
          </Pressable>
        </View>
      </ScrollToFieldAnchor>
      {requestAdvertisingNewsletter ? (
        <CheckboxLabeled
          isChecked={isNewsletterAccepted}
          label={{text: t('advertisingNewsletterText')}}
          onValueChange={isChecked => dispatch(msgs.ACCEPT_ADVERTISING_NEWSLETTER_CHECKED(isChecked))}
          prefixTestID="LeadNewsletter"
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  consents: {gap: paddings.x8},
  row: {...components.row, gap: paddings.x4},
  text: {flex: 1},
  missing: {color: colors.text.textNegative},
  link: {textDecorationLine: 'underline'},
}));
