import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import type {ReactNode} from 'react';
import {View, type ViewProps} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';

export interface SectionProps extends Pick<ViewProps, 'onLayout' | 'style' | 'children' | 'testID'> {
  title: string;
  titleSize?: 'h4b' | 'lb' | 'mb';
  isDisabled?: boolean;
  /** Shows only the title and the summary. */
  isFolded?: boolean;
  foldedSummary?: ReactNode;
  /** Set only if the customer can expand the section. */
  onUnfoldPress?: () => void;
}

/** A block of a screen with a title. */
export const Section = ({
  title,
  titleSize = 'h4b',
  isDisabled = false,
  isFolded = false,
  foldedSummary,
  onUnfoldPress,
  style,
  children,
  ...props
}: SectionProps) => {
  const {styles, theme} = useStyles(stylesheet, {titleSize, isDisabled});
  const heading = (
    <PlainText style={styles.title} accessibilityRole="header" aria-level={2}>
      {title}
    </PlainText>
  );
  return (
    <View {...props} style={[styles.section, style]} aria-disabled={isDisabled || undefined}>
      {isFolded && onUnfoldPress ? (
        <PressArea
          aria-expanded={false}
          isDisabled={isDisabled}
          onPress={onUnfoldPress}
          drawnHeight={24}
          style={({pressed}) => [styles.header, pressed && styles.pressed]}
        >
          {heading}
          <Icon name={IconNames.chevronsChevronDown24} color={theme.colors.text.textSecondary} />
        </PressArea>
      ) : (
        heading
      )}
      {isFolded ? foldedSummary : children}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, typography, colors}) => ({
  section: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {...components.rowAISB, gap: paddings.x4},
  title: {
    flexShrink: 1,
    variants: {
      titleSize: {h4b: typography.H4Bold, lb: typography.BodyLBold, mb: typography.BodyMBold},
      isDisabled: {true: {opacity: DISABLED_OPACITY}},
    },
  },
  pressed: {opacity: 0.6},
}));
