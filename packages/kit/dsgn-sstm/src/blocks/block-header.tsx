import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {PressSurface} from '../pressing/press-surface';
import {Typography} from '../text/typography';
import {t} from '../texts';
import {BlockLink, type BlockLinkProps} from './block-link';

export interface BlockHeaderProps {
  title: string;
  /** A less prominent line under the title. */
  subtitle?: string;
  /** Uses the larger title of shelves with products or stores. */
  isShelf?: boolean;
  /** Shown at the end of the title's line, for example a price. */
  side?: ReactNode;
  /** A text link at the end of the title's line, for example with the number of items. */
  link?: BlockLinkProps | undefined;
  /** If set, a round button with an arrow opens the whole list. */
  onMorePress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Shown before the title, for example a picture. */
  children?: ReactNode;
}

/**
 * The title of a block, with an optional link or button that opens the whole list. A press anywhere in the row
 * does the same, but only the link or button is a stop for screen readers and the keyboard.
 */
export const BlockHeader = memo<BlockHeaderProps>(
  ({title, subtitle, isShelf = false, side, link, onMorePress, style, testID, children}) => {
    const {styles} = useStyles(stylesheet);
    const Title = isShelf ? Typography.H3Bold : Typography.H4Bold;
    return (
      <PressSurface onPress={onMorePress ?? link?.onPress} style={[styles.header, style]} testID={testID}>
        {children}
        <View style={styles.texts}>
          <Title accessibilityRole="header">{title}</Title>
          {subtitle ? <Typography.BodyS style={styles.subtitle}>{subtitle}</Typography.BodyS> : null}
        </View>
        {side}
        {link && <BlockLink {...link} />}
        {onMorePress && (
          <ButtonRound
            icon={IconNames.chevronsChevronRight16}
            style="secondary"
            size="s"
            onPress={onMorePress}
            accessibilityLabel={`${t('expandAll')}: ${title}`}
            prefixTestID={testID}
          />
        )}
      </PressSurface>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  header: {...components.rowAISB, gap: paddings.x6, marginBottom: paddings.x6},
  texts: {flex: 1},
  subtitle: {color: colors.text.textTertiary},
}));
