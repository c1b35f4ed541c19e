import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Checkbox, Link, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID, testProps} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {memo} from 'react';
import type {ViewProps} from 'react-native';
import {Pressable, Text, View} from 'react-native';
import {t} from '../texts';

type PrivacyTermsProps = ViewProps & {
  readonly onPress: () => void;
  readonly textPart1: string;
  readonly textPart2: string;
};

export const PrivacyTerms = memo<PrivacyTermsProps>(({onPress, textPart1, textPart2, ...props}) => {
  const {styles} = useStyles(stylesheet);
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

/** A checkbox with its label, or with another text that contains a link. */
const Consent = ({
  value,
  onValueChange,
  label,
  children,
  testID,
}: ConsentProps & {readonly label: string; readonly children?: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.consent}>
      <Checkbox
        isChecked={value}
        onValueChange={onValueChange}
        accessibilityLabel={label}
        prefixTestID={testID}
      />
      {/* Screen readers and keyboards use the checkbox itself. In a pressable text, VoiceOver couldn't find the link. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => onValueChange(!value)}
        style={styles.consentArea}
      >
        <Typography.BodyS aria-hidden={children === undefined} style={styles.consentText}>
          {children ?? label}
        </Typography.BodyS>
      </Pressable>
    </View>
  );
};

type PromoTermsProps = ConsentProps & {
  readonly onShowAgreementHandler: () => void;
  readonly promoTermsPart1Text: string;
  readonly promoTermsPart2Text: string;
};

export const PromoTermsCheckbox = ({
  onShowAgreementHandler,
  promoTermsPart1Text,
  promoTermsPart2Text,
  testID,
  ...consent
}: PromoTermsProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Consent
      {...consent}
      label={`${promoTermsPart1Text}${promoTermsPart2Text}`}
      testID={combineTestID(testID, 'PromoTermsCheckbox')}
    >
      {promoTermsPart1Text}
      <Text {...testProps(testID, 'PromoTermsLink')} style={styles.link}>
        <Link color="primary" onPress={onShowAgreementHandler}>
          {promoTermsPart2Text}
        </Link>
      </Text>
    </Consent>
  );
};

export const PartnersAgreementCheckbox = ({testID, ...consent}: ConsentProps) => (
  <Consent
    {...consent}
    label={t('labels.partnersAgreement')}
    testID={combineTestID(testID, 'PartnersAgreementCheckbox')}
  />
);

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
  consentArea: {flexShrink: 1, paddingVertical: paddings.x2},
  consentText: {color: colors.text.textSecondary},
}));
