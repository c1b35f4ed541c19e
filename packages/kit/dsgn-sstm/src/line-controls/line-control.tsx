import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo, type ReactNode} from 'react';
import {Pressable, View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {Decoration} from '../pressing/decoration';
import {useIsStill} from '../pressing/hold-still';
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
  /** A plain row, or a filled rounded block. */
  componentStyle?: 'default' | 'banner';
  backgroundColor?: string;
  /** Puts the control first. */
  isReversed?: boolean;
  /** Passed on to a text button at the end. */
  disableAlignSelf?: boolean;
  onPress?: () => void;
  accessibilityLabel?: string;
  prefixTestID?: string;
  /** The control at the end. */
  children?: ReactNode;
}

export interface LineControlBaseProps extends LineControlProps {
  /** What the row itself is, when the control only shows its state. */
  whole?: Pick<PressAreaProps, 'role' | 'aria-checked' | 'isDisabled'>;
  /** The control does what a press on the row does, so nobody needs to meet it a second time. */
  isControlSame?: boolean;
}

const textOf = (label: LineText | undefined) => (typeof label === 'object' ? label.text : label);

/** The name of a control that shows none itself. */
export const getLineLabel = ({accessibilityLabel, title, subtitle, description}: LineControlProps) =>
  accessibilityLabel ?? textOf(title || subtitle || description);

const textKinds = ['title', 'subtitle', 'description'] as const;

/** The row under all line controls: an icon or a picture, texts, and one control. */
export const LineControlBase = memo<LineControlBaseProps>(props => {
  const {size = 'm', icon, image, componentStyle, backgroundColor, isReversed = false, children} = props;
  const {onPress, accessibilityLabel, prefixTestID, whole, isControlSame = false} = props;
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
  const isStill = useIsStill();
  const press =
    onPress &&
    (() => {
      if (!isStill) onPress();
    });
  const area = {onPress: press, 'aria-label': accessibilityLabel, drawnHeight: 24};

  const control = isControlSame ? <Decoration>{children}</Decoration> : children;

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
  // Readers and keyboards meet the texts and the control one after the other; a finger may hit anything between.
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
