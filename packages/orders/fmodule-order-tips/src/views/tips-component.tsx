/*
 * Lays out a centred title, an optional subtitle and the children in a scroll view, with a close
 * button fixed at the bottom. The footer lies over the scroll view, so its measured height is kept
 * in state and returned as padding below the content.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography, useReserveBottomSpace} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import {ScrollView, View} from 'react-native';
import {BLOCK_STYLE} from '../layout';
import {CloseButton} from './close-button';

type Props = {
  /** Thanks the customer. */
  readonly title: string;
  /**
   * No line is drawn if this is absent or empty.
   */
  readonly subtitle?: string;
  readonly onClose: () => void;
  readonly testID?: string;
  readonly children?: ReactNode;
};

/** The last step of a rating: thanks in the middle of the screen, and the close button below. */
export const TipsComponent = ({title, subtitle, onClose, testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Zero until the first layout, then the real height with its paddings. Without it, the end of a
  // long list would stay hidden behind the footer.
  const [footer, setFooter] = useState(0);
  useReserveBottomSpace(footer);
  return (
    <View style={styles.container} testID={testID}>
      <ScrollView contentContainerStyle={[styles.content, {paddingBottom: footer}]}>
        <Typography.H3Bold style={styles.title} accessibilityRole="header" aria-level={1}>
          {title}
        </Typography.H3Bold>
        {subtitle ? <Typography.BodyM style={styles.subtitle}>{subtitle}</Typography.BodyM> : null}
        <View style={BLOCK_STYLE}>{children}</View>
      </ScrollView>
      <View style={styles.footer} onLayout={({nativeEvent}) => setFooter(nativeEvent.layout.height)}>
        <CloseButton onPress={onClose} />
      </View>
    </View>
  );
};

/**
 * Comes on top of the safe area: with an inset of 40, the content starts at least 40 + 86 = 126
 * from the top.
 */
const TOP_PADDING = 86;

/**
 * `flexGrow` lets short content fill the height and be centred, while longer content scrolls.
 */
const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  container: {flex: 1, paddingTop: insets.top, backgroundColor: colors.surface.surfacePrimary},
  content: {flexGrow: 1, justifyContent: 'center', paddingTop: TOP_PADDING, paddingHorizontal: paddings.x8},
  title: {textAlign: 'center'},
  subtitle: {marginTop: paddings.x2, textAlign: 'center', color: colors.text.textTertiary},
  footer: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    padding: paddings.x8,
    paddingBottom: Math.max(paddings.x8, insets.bottom),
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
