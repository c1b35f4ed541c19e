import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {AnimatedHeaderContainer, ButtonRound, Header} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';
import {IMAGE_HEIGHT} from './sizes';

type BackProps = {readonly onBackPress: () => void};

/** The header above the list. */
export const StickyHeader = ({title, onBackPress}: BackProps & {readonly title: string}) => (
  <Header useTopInset title={title} onBack={onBackPress} leaveLabel={t('accessibility.back')} />
);

/** The back button over a picture. */
export const AbsoluteHeader = ({onBackPress}: BackProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.over} pointerEvents="box-none">
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style="white"
        accessibilityLabel={t('accessibility.back')}
        onPress={onBackPress}
        prefixTestID="MacroPromotionBack"
      />
    </View>
  );
};

type AnimatedProps = BackProps & {readonly title: string; readonly scrollY: SharedValue<number>};

const HEADER_HEIGHT = 56;

/** The header that appears once the picture with the title has scrolled away. */
export const AnimatedHeader = ({title, scrollY, onBackPress}: AnimatedProps) => (
  <AnimatedHeaderContainer scrollY={scrollY} toggleAt={IMAGE_HEIGHT - HEADER_HEIGHT}>
    <Header title={title} onBack={onBackPress} leaveLabel={t('accessibility.back')} />
  </AnimatedHeaderContainer>
);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  over: {
    position: 'absolute',
    top: insets.top,
    left: 0,
    right: 0,
    zIndex: 1,
    flexDirection: 'row',
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
  },
}));
