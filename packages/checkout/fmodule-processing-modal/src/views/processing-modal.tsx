import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Portal, useDismissal} from '@lmco/dsgn-sstm/views';
import {announceForAccessibility} from '@lmco/fmodule-accessibility-utils';
import {blockContentBelow} from '@lmco/smodule-global-loader/views';
import {useEffect, useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import {MODAL_CONFIG, MODAL_HEIGHT} from '../constants';
import {CheckoutProcessingModalController} from '../controller';
import {t} from '../texts';
import {ProcessingContent} from './processing-content';
import {SuccessContent} from './success-content';

/** Can't be closed, because a customer who leaves now wouldn't know whether there is an order. */
const Panel = ({controller}: {readonly controller: CheckoutProcessingModalController}) => {
  const {styles} = useStyles(stylesheet);
  const {
    state: {flowStep},
  } = useSignal(controller.state);
  const cover = useRef<View>(null);
  const shown = useSharedValue(0);
  useLayoutEffect(() => blockContentBelow(cover.current), []);
  // The focus stays on the button that places the order, which is needed again if the payment fails.
  useEffect(() => announceForAccessibility({text: t('accessibility.title'), queue: true}), []);
  useDismissal(() => {});
  useEffect(() => {
    shown.value = withTiming(1, MODAL_CONFIG);
  }, [shown]);
  const dimmedStyle = useAnimatedStyle(() => ({opacity: shown.value}));
  const raisedStyle = useAnimatedStyle(() => ({
    transform: [{translateY: (1 - shown.value) * MODAL_HEIGHT * 2}],
  }));
  return (
    <View
      ref={cover}
      style={styles.cover}
      accessibilityViewIsModal
      role="dialog"
      aria-label={t('accessibility.title')}
      testID="CheckoutProcessingModal"
    >
      <Animated.View style={[styles.backdrop, dimmedStyle]} />
      <Animated.View style={[styles.panel, raisedStyle]}>
        {flowStep === 'success' ? (
          <SuccessContent onShown={controller.handleSuccessShown} />
        ) : (
          <ProcessingContent flowStep={flowStep} onAnimationEnd={controller.handleBarFinished} />
        )}
      </Animated.View>
    </View>
  );
};

/** Part of the checkout screen. It appears by itself while an order is being placed. */
export const CheckoutProcessingModal = () => {
  const controller = CheckoutProcessingModalController.shared;
  const {
    state: {isVisible},
  } = useSignal(controller.state);
  return isVisible ? (
    <Portal>
      <Panel controller={controller} />
    </Portal>
  ) : null;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  cover: {position: 'absolute', inset: 0, justifyContent: 'flex-end'},
  backdrop: {position: 'absolute', inset: 0, backgroundColor: colors.background.backgroundOverlay},
  panel: {
    minHeight: MODAL_HEIGHT + insets.bottom,
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x6,
    paddingBottom: Math.max(insets.bottom, paddings.x8),
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
