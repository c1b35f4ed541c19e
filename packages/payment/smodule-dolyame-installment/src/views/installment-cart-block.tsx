import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';
import {InstallmentHeader} from './schedule/installment-header';

const ICON = 16;

export type InstallmentCartBlockProps = {readonly title: string; readonly onInfoPress: () => void};

/** Says that a cart can be paid in instalments, as long as their amounts aren't known. */
export const InstallmentCartBlock = memo(({title, onInfoPress}: InstallmentCartBlockProps) => {
  const color = useStyles().theme.colors.text.textTertiary;
  return (
    <InstallmentHeader title={title}>
      <PressArea aria-label={t('accessibility.infoButton')} drawnHeight={ICON} onPress={onInfoPress}>
        <Icon name={IconNames.notificationInfo16} size={ICON} color={color} />
      </PressArea>
    </InstallmentHeader>
  );
});
