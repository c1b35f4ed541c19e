import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SurgePrompt} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type PromptProps = {readonly price: string | number};

/** Shown below the time slots, and slides in from above. */
export const SurgePromptDeliveryDates = memo<PromptProps>(({price}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <SurgePrompt
      description={t('surgePrompt.surge', {price})}
      animationDirection="up"
      containerStyles={styles.underHours}
    />
  );
});

/** Shown above the button that saves the time slot. */
export const SurgePromptShippingRateSaveButton = memo<PromptProps>(({price}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <SurgePrompt
      description={t('surgePrompt.surge', {price})}
      animationDirection="down"
      containerStyles={styles.overButton}
    />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  underHours: {paddingTop: paddings.x8, paddingBottom: paddings.x2},
  overButton: {paddingVertical: paddings.x8},
}));
