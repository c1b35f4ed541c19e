import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {announceForAccessibility} from '@lmco/fmodule-accessibility-utils';
import {useEffect} from 'react';
import {View} from 'react-native';
import {CHECKMARK_CONFIG, CHECKMARK_MAX_SIZE, CHECKMARK_SCALE_RATIO, SUCCESS_READ_MS} from '../constants';
import {t} from '../texts';

/** The text is also announced to screen readers. After that, the order screen opens. */
export const SuccessContent = ({onShown}: {readonly onShown: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  const scale = useSharedValue(CHECKMARK_SCALE_RATIO);
  useEffect(() => {
    scale.value = withTiming(1, CHECKMARK_CONFIG);
    const timer = setTimeout(onShown, SUCCESS_READ_MS);
    return () => clearTimeout(timer);
  }, [scale, onShown]);
  // Screen readers don't announce a live region that appears together with its text.
  useEffect(() => announceForAccessibility({text: t('orderPlaced')}), []);
  const checkMarkStyle = useAnimatedStyle(() => ({transform: [{scale: scale.value}]}));
  return (
    <View style={styles.content}>
      <Animated.View style={[styles.mark, checkMarkStyle]}>
        <Icon
          name="notificationCheckRound40"
          size={CHECKMARK_MAX_SIZE}
          color={theme.colors.text.textPrimary}
        />
      </Animated.View>
      <Typography.H3Bold accessibilityRole="header">{t('orderPlaced')}</Typography.H3Bold>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: paddings.x4},
  mark: {width: CHECKMARK_MAX_SIZE, height: CHECKMARK_MAX_SIZE},
}));
