import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {IconsProgressBar} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {getActiveStep, getActiveStepColor} from '../rules';

type Props = {
  readonly activeStep: ReturnType<typeof getActiveStep>;
  readonly activeStepColor: ReturnType<typeof getActiveStepColor>;
};

const STEPS = [IconNames.deliveryParcel24, IconNames.deliveryCourier24, IconNames.deliveryPin24];

/** Progress bar of a parcel. Hidden from screen readers, because the text next to it says the same. */
export const ClaimProgressView = memo(({activeStep, activeStepColor}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {surface, text} = theme.colors;
  return (
    <View style={styles.steps} aria-hidden>
      <IconsProgressBar
        points={{icons: STEPS, iconActiveIndex: activeStep, lineAcitveIndex: activeStep}}
        activeColor={activeStepColor === 'orange' ? surface.surfaceBadgeOrange : text.textPrimary}
        inactiveColor={surface.surfaceAdditional}
        inactiveLineColor={surface.surfaceSolidTertiary}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  // Compensates for the padding of `IconsProgressBar`.
  steps: {marginHorizontal: -paddings.x8, marginVertical: -paddings.x2},
}));
