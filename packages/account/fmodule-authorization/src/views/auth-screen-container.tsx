import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header} from '@lmco/dsgn-sstm/views';
import {combineTestID, testProps} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {ScrollView, View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly onClose: () => void;
  /** Set if one step back doesn't close the sign-in. */
  readonly onBack?: () => void;
  readonly footer?: ReactNode;
  readonly children: ReactNode;
  readonly testID?: string;
};

/**
 * Layout of the sign-in screens: the form stays visible above the keyboard, and the terms are at the bottom.
 */
export const AuthScreenContainer = ({onClose, onBack, footer, children, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const back = onBack && {
    icon: IconNames.arrowsArrowLeft24,
    style: 'secondary' as const,
    accessibilityLabel: t('accessibility.back'),
    onPress: onBack,
    prefixTestID: combineTestID(testID, 'Back'),
  };
  const close = {
    icon: IconNames.lineCross24,
    style: 'secondary' as const,
    accessibilityLabel: t('accessibility.close'),
    onPress: onClose,
    prefixTestID: combineTestID(testID, 'Close'),
  };
  return (
    <View style={styles.screen} {...testProps(testID)}>
      <Header
        buttonsType="round"
        backgroundColor="transparent"
        useTopInset
        leftButton={back}
        rightButtons={[close]}
      />
      <ScrollView
        contentContainerStyle={[styles.content, footer !== undefined && styles.fullHeight]}
        automaticallyAdjustKeyboardInsets
      >
        {children}
        {footer === undefined ? null : <View style={styles.footer}>{footer}</View>}
      </ScrollView>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: insets.bottom + paddings.x8,
  },
  // Otherwise, the form could be scrolled off the screen while the keyboard is open on iPhones.
  fullHeight: {flexGrow: 1},
  footer: {marginTop: 'auto', paddingTop: paddings.x12, gap: paddings.x6},
}));
