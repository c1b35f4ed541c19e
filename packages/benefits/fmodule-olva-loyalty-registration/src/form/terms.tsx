import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BBText, Checkbox, Link, motion, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {useMemo} from 'react';
import {Pressable, Text, View} from 'react-native';
import type {FormMsg} from '../ids';
import {formMsgs} from '../ids';
import type {TermId} from '../state';
import {TermIds} from '../state';
import {t} from './texts';

type Term = {
  readonly id: TermId;
  readonly text: string;
  /** Handlers by the code that marks the link in the text. */
  readonly onLinkPress: Readonly<Record<string, () => void>>;
};

export const useLoyaltyRegistrationTerms = (dispatch: (msg: FormMsg) => void): readonly Term[] =>
  useMemo(
    (): readonly Term[] => [
      {
        id: TermIds.TERMS,
        text: t('termsTexts.agreeOnTerms'),
        onLinkPress: {
          pdf: () => dispatch(formMsgs.OPEN_REGISTRATION_PERSONAL_AGREEMENT_LINK()),
          pdf2: () => dispatch(formMsgs.OPEN_REGISTRATION_PERSONAL_DATA_PROCESSING_LINK()),
        },
      },
      {
        id: TermIds.NEWS,
        text: t('termsTexts.agreeOnNews'),
        onLinkPress: {pdf: () => dispatch(formMsgs.OPEN_REGISTRATION_MARKETING_AGREEMENT_LINK())},
      },
    ],
    [dispatch],
  );

type ItemProps = {
  readonly term: Term;
  readonly isChecked: boolean;
  /** This required consent is missing, so its checkbox is highlighted. */
  readonly isRequiredAndMissing: boolean;
  readonly onValueChange: (id: TermId, isChecked: boolean) => void;
};

const TermItem = ({
  term: {id, text, onLinkPress},
  isChecked,
  isRequiredAndMissing,
  onValueChange,
}: ItemProps) => {
  const {styles} = useStyles(stylesheet, {isRequiredAndMissing});
  const codes = useMemo(
    () =>
      Object.fromEntries(
        Object.entries(onLinkPress).map(([code, open]) => [
          code,
          ({children}: PropsWithChildren) => (
            <Text style={styles.link}>
              <Link color="primary" onPress={open}>
                {children}
              </Link>
            </Text>
          ),
        ]),
      ),
    [onLinkPress, styles],
  );
  return (
    <View style={styles.term}>
      <HighlightedView style={styles.box}>
        <Checkbox
          isChecked={isChecked}
          isError={isRequiredAndMissing}
          accessibilityLabel={text.replace(/\[\/?\w+]/g, '').replaceAll('\n', ' ')}
          prefixTestID={id}
          onValueChange={value => onValueChange(id, value)}
        />
      </HighlightedView>
      {/* Screen readers and keyboards use the checkbox itself. In a pressable text, VoiceOver couldn't find the links. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => onValueChange(id, !isChecked)}
        style={styles.area}
      >
        <Typography.BodyM style={styles.text}>
          <BBText text={text} codes={codes} />
        </Typography.BodyM>
      </Pressable>
    </View>
  );
};

type Props = {
  readonly terms: readonly Term[];
  readonly checkedIds: readonly TermId[];
  readonly onCheckboxValueChange: ItemProps['onValueChange'];
};

/**
 * Only the programme's own terms are required. If only the other box is ticked, the required one is
 * highlighted.
 */
export const TermList = ({terms, checkedIds, onCheckboxValueChange}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.list}>
      {terms.map(term => {
        const isChecked = checkedIds.includes(term.id);
        return (
          <TermItem
            key={term.id}
            term={term}
            isChecked={isChecked}
            isRequiredAndMissing={term.id === TermIds.TERMS && !isChecked && checkedIds.length > 0}
            onValueChange={onCheckboxValueChange}
          />
        );
      })}
    </View>
  );
};

const HighlightedView = motion.withStyleTransition(View, ['transform'], 200);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  list: {gap: paddings.x6},
  term: {...components.row, gap: paddings.x5},
  box: {
    variants: {isRequiredAndMissing: {true: {transform: [{scale: 1.15}]}, false: {transform: [{scale: 1}]}}},
  },
  area: {flex: 1},
  text: {color: colors.text.textSecondary},
  link: {color: colors.text.textPrimary, textDecorationLine: 'underline'},
}));
