import {createStyleSheet, ShadowSize, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {useReserveBottomSpace} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {View} from 'react-native';
import type {CheckoutButtonBaseProps} from './checkout-button';
import {CheckoutButtonBase} from './checkout-button';
import {RequiredBiometryBanner} from './required-biometry-banner';

export type CheckoutScreenFooterProps = Omit<
  CheckoutButtonBaseProps,
  'buttonTestID' | 'buttonTitle' | 'onPress'
> & {
  readonly submitButtonTestID: string;
  readonly submitButtonTitle: string;
  readonly onSubmit: () => void;
  readonly onBiometricsBannerPress: () => void;
};

/** The footer of the checkout. It looks raised if the customer must verify their identity first. */
export const CheckoutScreenFooter = memo<CheckoutScreenFooterProps>(
  ({submitButtonTestID, submitButtonTitle, onSubmit, onBiometricsBannerPress, ...button}) => {
    const {isBiometry} = button;
    const {styles} = useStyles(stylesheet);
    const [height, setHeight] = useState(0);
    useReserveBottomSpace(height);
    return (
      <View
        style={[styles.footer, isBiometry ? styles.raised : styles.flat]}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      >
        {isBiometry ? <RequiredBiometryBanner onPress={onBiometricsBannerPress} /> : null}
        <CheckoutButtonBase
          {...button}
          buttonTestID={submitButtonTestID}
          buttonTitle={submitButtonTitle}
          onPress={onSubmit}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  footer: {
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  raised: {
    ...Shadows.Soft[ShadowSize.S],
    gap: paddings.x6,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    paddingBottom: insets.bottom + paddings.x6,
  },
  flat: {
    borderTopWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
    paddingBottom: insets.bottom || paddings.x8,
  },
}));
