import {FadeOutAnimation} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';
import type {SimpleControlButtonProps} from './simple-control-button';
import {SimpleControlButton} from './simple-control-button';

export type ReturnButtonProps = Pick<SimpleControlButtonProps, 'type' | 'onPress' | 'testID'> & {
  readonly name: string;
};

/** Restores what was just removed. The button disappears after a moment. */
export const ReturnButton = ({name, ...button}: ReturnButtonProps) => (
  <FadeOutAnimation>
    <SimpleControlButton
      title={t('cart.returnButton')}
      accessibilityLabel={t('item.accessibility.return', {name})}
      {...button}
    />
  </FadeOutAnimation>
);
