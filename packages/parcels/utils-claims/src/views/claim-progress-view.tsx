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

/** How far a parcel is; orange when it turns back. The words beside it say the same to readers. */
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
  // The bar keeps its own distance from the edges.
  steps: {marginHorizontal: -paddings.x8, marginVertical: -paddings.x2},
}));
