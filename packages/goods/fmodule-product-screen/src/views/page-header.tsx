import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, motion, Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** Height of the buttons, with the space above and below them. */
export const HEADER_HEIGHT = 72;

const HeaderBackground = motion.withStyleTransition(View, ['opacity'], 160);

type Props = {
  /** The photo is scrolled away, so text would be visible below the buttons without a background. */
  readonly hasBackground: boolean;
  /** Shown once the title of the screen has scrolled away with the photo. */
  readonly title: string;
  readonly onBack?: (() => void) | undefined;
  readonly onClose: () => void;
  /** Shown at the right edge. */
  readonly children: ReactNode;
};

/**
 * Overlaps the photo. It comes first, so that keyboards and screen readers reach the close button before the
 * content.
 */
export const PageHeader = ({hasBackground, title, onBack, onClose, children}: Props) => {
  const {styles} = useStyles(stylesheet, {hasBackground});
  const style = hasBackground ? 'secondary' : 'white';
  return (
    <View style={styles.header}>
      <HeaderBackground style={styles.ground} />
      {onBack ? (
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          style={style}
          onPress={onBack}
          accessibilityLabel={t('accessibility.back')}
          prefixTestID="Back"
        />
      ) : null}
      <ButtonRound
        icon={IconNames.lineCross24}
        style={style}
        onPress={onClose}
        accessibilityLabel={t('accessibility.close')}
        prefixTestID="Close"
      />
      <View style={styles.title} aria-hidden>
        {hasBackground ? <Typography.H5Bold numberOfLines={1}>{title}</Typography.H5Bold> : null}
      </View>
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}, {insets}) => ({
  header: {
    ...components.rowAI,
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    gap: paddings.x4,
    height: insets.top + HEADER_HEIGHT,
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    pointerEvents: 'box-none',
  },
  ground: {
    position: 'absolute',
    inset: 0,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      hasBackground: {true: {opacity: 1, pointerEvents: 'auto'}, false: {opacity: 0, pointerEvents: 'none'}},
    },
  },
  title: {flex: 1, pointerEvents: 'none'},
}));
