import {createStyleSheet, type IconName, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ButtonText, Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {t} from '../texts';

type StepProps = {
  readonly onPress?: () => void;
  readonly testID?: string;
};

type EnabledProps = StepProps & {
  /** "right" is the plus. */
  readonly buttonType: string;
  readonly isDisabled?: boolean;
  readonly isControlDisabled?: boolean;
  readonly accessibilityLabel?: string;
};

type TextStepProps = EnabledProps & {readonly onPressIn?: () => void; readonly onPressOut?: () => void};

const labelOf = (isPlus: boolean) => t(isPlus ? 'plus' : 'minus');

const TextStep = (props: TextStepProps) => {
  const {buttonType, isDisabled = false, isControlDisabled = false, testID, ...rest} = props;
  const isPlus = buttonType === 'right';
  return (
    <ButtonText
      accessibilityLabel={labelOf(isPlus)}
      {...rest}
      size="s"
      buttonTextStyle="primary"
      isTouchEffectHidden
      icon={{
        name: isPlus ? IconNames.linePlus16 : IconNames.lineMinus16,
        position: isPlus ? 'right' : 'left',
      }}
      disabled={isDisabled || isControlDisabled}
      prefixTestID={testID}
    />
  );
};

/** Here the icon tells the side. */
const CompactStep = ({buttonType, onPress, testID}: StepProps & {readonly buttonType: IconName}) => {
  const isPlus = buttonType === IconNames.linePlus12;
  const isMinus = buttonType === IconNames.lineMinus12;
  const {styles, theme} = useStyles(stylesheet, {isPlus, isMinus});
  return (
    <PressArea aria-label={labelOf(isPlus)} onPress={onPress} testID={testID} style={styles.compact}>
      <Icon name={buttonType} size={12} color={theme.colors.text.textPrimary} />
    </PressArea>
  );
};

type RoundStepProps = EnabledProps & {
  readonly style?: StyleProp<ViewStyle>;
  /** At the highest quantity a press is told why nothing changes. */
  readonly canTouchWithDisabled?: boolean;
};

const RoundStep = (props: RoundStepProps) => {
  const {buttonType, isDisabled = false, isControlDisabled = false, testID, style, ...rest} = props;
  const {styles} = useStyles(stylesheet);
  const isPlus = buttonType === 'right';
  return (
    <View style={[styles.round, style]}>
      <ButtonRound
        accessibilityLabel={labelOf(isPlus)}
        {...rest}
        size="s"
        isTouchEffectHidden
        icon={isPlus ? IconNames.linePlus24 : IconNames.lineMinus24}
        isDisabled={isDisabled || isControlDisabled}
        prefixTestID={testID}
      />
    </View>
  );
};

/** One end of a counter, in three looks. */
export const InlineQuantityControl = {Text: TextStep, Compact: CompactStep, Round: RoundStep};

const stylesheet = createStyleSheet(({paddings}) => ({
  compact: {
    alignItems: 'center',
    justifyContent: 'center',
    height: '100%',
    variants: {
      isPlus: {true: {paddingRight: paddings.x5}},
      isMinus: {true: {paddingLeft: paddings.x5}},
    },
  },
  round: {paddingHorizontal: paddings.x2},
}));
