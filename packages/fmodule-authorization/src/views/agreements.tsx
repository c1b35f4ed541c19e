/*
 * The consents of the sign-in are drawn here: a line of terms with a link, and two checkboxes.
 * None of the components holds a state: the parent passes the value in and gets the wanted one
 * back through onValueChange. Texts and press handlers come from outside too, except the partners'
 * label.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Checkbox, CheckboxLabeled, Link, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import type {ViewProps} from 'react-native';
import {Text, View} from 'react-native';
import {t} from '../texts';

type PrivacyTermsProps = ViewProps & {
  readonly onPress: () => void;
  readonly textPart1: string;
  readonly textPart2: string;
};

/**
 * Memoised, which helps only while the parent passes the same handler and the same style object
 * between renders.
 */
export const PrivacyTerms = memo<PrivacyTermsProps>(({onPress, textPart1, textPart2, ...props}) => {
  const {styles} = useStyles(stylesheet);
  // The style is set after the spread, as an array, so a style from the caller adds to the row's
  // own and wins where both set the same key, instead of replacing it whole.
  return (
    <View {...props} style={[styles.terms, props.style]}>
      <Typography.TextXs style={styles.termsText}>
        {textPart1}
        <Text style={styles.link}>
          <Link color="primary" onPress={onPress}>
            {textPart2}
          </Link>
        </Text>
      </Typography.TextXs>
    </View>
  );
});

type ConsentProps = {
  readonly value: boolean;
  readonly onValueChange: (value: boolean) => void;
  readonly testID?: string;
};

type PromoTermsProps = ConsentProps & {
  readonly onShowAgreementHandler: () => void;
  readonly promoTermsPart1Text: string;
  readonly promoTermsPart2Text: string;
};

/**
 * The text toggles as well as the box. It sends the opposite of the value it was drawn with, so
 * the parent has to pass the new value back before the next press can send the other one.
 */
export const PromoTermsCheckbox = memo<PromoTermsProps>(
  ({value, onValueChange, onShowAgreementHandler, promoTermsPart1Text, promoTermsPart2Text, testID}) => {
    const {styles} = useStyles(stylesheet);
    // JSX drops the line breaks between the two parts, and the label joins them directly, so a
    // space between them has to be in the texts themselves.
    return (
      <View style={styles.consent} {...testProps(testID)}>
        <Checkbox
          isChecked={value}
          onValueChange={onValueChange}
          accessibilityLabel={`${promoTermsPart1Text}${promoTermsPart2Text}`}
          prefixTestID={combineTestID(testID, 'PromoTermsCheckbox')}
        />
        <Typography.BodyS style={styles.consentText} onPress={() => onValueChange(!value)}>
          {promoTermsPart1Text}
          <Text {...testProps(testID, 'PromoTermsLink')} style={styles.link}>
            <Link color="primary" onPress={onShowAgreementHandler}>
              {promoTermsPart2Text}
            </Link>
          </Text>
        </Typography.BodyS>
      </View>
    );
  },
);

/**
 * Made once, outside the component, so the label keeps its identity between renders.
 */
const partnersLabel = {text: t('labels.partnersAgreement'), size: 's'} as const;

export const PartnersAgreementCheckbox = ({value, onValueChange, testID}: ConsentProps) => (
  <CheckboxLabeled
    label={partnersLabel}
    isChecked={value}
    onValueChange={onValueChange}
    prefixTestID={combineTestID(testID, 'PartnersAgreement')}
  />
);

/**
 * Declared below the components that use it. They read it only while rendering, when the whole
 * file has been evaluated and the constant is set.
 */
export const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  terms: {...components.row, alignSelf: 'flex-start'},
  termsText: {flexShrink: 1, color: colors.text.textTertiary},
  link: {
    color: colors.text.textPrimary,
    textDecorationLine: 'underline',
    textDecorationStyle: 'solid',
    textDecorationColor: colors.text.textSecondary,
  },
  consent: {...components.row, gap: paddings.x4},
  consentText: {flexShrink: 1, paddingVertical: paddings.x2, color: colors.text.textSecondary},
}));
