import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {Typography} from '../text/typography';
import {t} from '../texts';

export interface PageBlockProps {
  title?: string;
  /** A quiet line under the title. */
  subtitle?: string;
  /** Shelves of goods and shops have the larger title. */
  isShelf?: boolean;
  /** Stands at the end of the title's line: a price, a link. */
  side?: ReactNode;
  /** Shows the round arrow that opens the whole list. */
  onMorePress?: () => void;
  /** The first block of a screen without a header: it reaches the upper edge. */
  isTop?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** The white island that screens are made of. Between two of them stand 8 points of the page's grey. */
export const PageBlock = memo<PageBlockProps>(
  ({title, subtitle, isShelf = false, side, onMorePress, isTop = false, style, testID, children}) => {
    const {styles} = useStyles(stylesheet, {isTop});
    const Title = isShelf ? Typography.H3Bold : Typography.H4Bold;
    return (
      <View style={[styles.block, style]} testID={testID}>
        {title ? (
          <View style={styles.header}>
            <View style={styles.texts}>
              <Title accessibilityRole="header">{title}</Title>
              {subtitle ? <Typography.BodyS style={styles.subtitle}>{subtitle}</Typography.BodyS> : null}
            </View>
            {side}
            {onMorePress && (
              <ButtonRound
                icon={IconNames.chevronsChevronRight16}
                style="secondary"
                size="s"
                onPress={onMorePress}
                accessibilityLabel={`${t('expandAll')}: ${title}`}
              />
            )}
          </View>
        ) : null}
        {children}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  block: {
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isTop: {
        true: {paddingTop: insets.top + paddings.x4, borderTopLeftRadius: 0, borderTopRightRadius: 0},
      },
    },
  },
  header: {...components.rowAISB, gap: paddings.x6, marginBottom: paddings.x6},
  texts: {flex: 1},
  subtitle: {color: colors.text.textTertiary},
}));
