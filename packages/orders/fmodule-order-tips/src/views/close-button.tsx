/*
 * Draws the large close button; what closing does is up to the `onPress` of the caller.
 */
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

export const CloseButton = ({onPress}: {readonly onPress: () => void}) => (
  <ButtonDefault
    size="xl"
    title={{text: t('close'), style: 'semibold'}}
    onPress={onPress}
    prefixTestID="tips_close"
  />
);
