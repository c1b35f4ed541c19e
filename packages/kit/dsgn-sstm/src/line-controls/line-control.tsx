import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo, type ReactNode} from 'react';
import {Pressable, View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {Decoration} from '../pressing/decoration';
import {useIsFormSaving} from '../pressing/lock-while-saving';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import type {IconRecord} from '../text/lookups';
import {PlainText} from '../text/text-by-style';
import {LineImage, type LineImageProps} from './line-image';
import {
  getContainerPropsByStyle,
  getIconProps,
  getLabelProps,
  type LineSize,
  type LineText,
  type LineTextKind,
} from './styles';

export interface LineControlProps {
  size?: LineSize;
  title?: LineText;
  subtitle?: LineText;
  description?: LineText;
  rightText?: LineText;
  icon?: IconName | IconRecord;
  image?: LineImageProps;
  /** A plain row, or a filled block with rounded corners. */
  componentStyle?: 'default' | 'banner';
  backgroundColor?: string;
  /** Shows the control before the texts. */
  isReversed?: boolean;
  /** Passed to the text button at the end. */
  disableAlignSelf?: boolean;
  onPress?: () => void;
  accessibilityLabel?: string;
  prefixTestID?: string;
  /** The control at the end of the row. */
  children?: ReactNode;
}

export interface LineControlBaseProps extends LineControlProps {
  /** Makes the whole row one control, if the element at its end only shows the state. */
  whole?: Pick<PressAreaProps, 'role' | 'aria-checked' | 'isDisabled'>;
  /**
   * Whether the control does the same as a press on the row. It is then hidden from screen readers and the
   * keyboard.
   */
  isControlRedundant?: boolean;
}

const getText = (label: LineText | undefined) => (typeof label === 'object' ? label.text : label);

/** Returns the label for a control that has no visible text of its own. */
export const getLineLabel = ({accessibilityLabel, title, subtitle, description}: LineControlProps) =>
  accessibilityLabel ?? getText(title || subtitle || description);

const textKinds = ['title', 'subtitle', 'description'] as const;

/** The base of all line controls: an icon or a picture, texts, and one control. */
export const LineControlBase = memo<LineControlBaseProps>(props => {
  const {size = 'm', icon, image, componentStyle, backgroundColor, isReversed = false, children} = props;
  const {onPress, accessibilityLabel, prefixTestID, whole, isControlRedundant = false} = props;
  const {styles, theme} = useStyles(stylesheet, {isReversed});

  const renderText = (kind: LineTextKind) => {
    const label = getLabelProps(props[kind], size, kind, theme);
    return (
      label && (
        <PlainText
          key={kind}
          style={[label.style, kind === 'rightText' && styles.rightText]}
          testID={combineTestID(prefixTestID, 'lineControl', kind)}
        >
          {label.text}
        </PlainText>
      )
    );
  };
  const iconProps = getIconProps(icon, theme);
  const main = (
    <>
      {iconProps && <Icon {...iconProps} />}
      {image && <LineImage {...image} />}
      <View style={styles.texts}>{textKinds.map(renderText)}</View>
      {renderText('rightText')}
    </>
  );

  const row = [styles.row, getContainerPropsByStyle(componentStyle, theme, backgroundColor)];
  const testID = testProps(prefixTestID, 'lineControl');
  const isFormSaving = useIsFormSaving();
  const press =
    onPress &&
    (() => {
      if (!isFormSaving) onPress();
    });
  const area = {onPress: press, 'aria-label': accessibilityLabel, drawnHeight: 24};

  const control = isControlRedundant ? <Decoration>{children}</Decoration> : children;

  if (!press) {
    return (
      <View {...testID} style={row}>
        <View style={styles.main}>{main}</View>
        {control}
      </View>
    );
  }
  if (whole) {
    return (
      <PressArea {...testID} {...area} {...whole} style={({pressed}) => [row, pressed && styles.pressed]}>
        <View style={styles.main}>{main}</View>
        {control}
      </PressArea>
    );
  }
  // Screen readers and the keyboard reach the texts and the control separately. A touch works anywhere in the
  // row.
  return (
    <Pressable {...testID} accessible={false} tabIndex={-1} onPress={press} style={row}>
      <PressArea {...area} style={({pressed}) => [styles.main, pressed && styles.pressed]}>
        {main}
      </PressArea>
      {control}
    </Pressable>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {
    ...components.rowAI,
    gap: paddings.x6,
    variants: {isReversed: {true: {flexDirection: 'row-reverse'}}},
  },
  main: {...components.rowAI, flex: 1, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x1},
  rightText: {flexShrink: 1, textAlign: 'right'},
  pressed: {opacity: 0.6},
}));
