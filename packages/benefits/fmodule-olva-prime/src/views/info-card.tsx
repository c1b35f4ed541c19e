import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {BenefitItem} from '@lmco/fmodule-olva-prime-native-sale/views';
import type {Block} from '../server';
import {t} from '../texts';

type Props = Block & {
  /** If true, the card has no link to the page that sells the subscription. */
  readonly isPrimeDisabled: boolean;
  readonly onInfoPress: (link: string) => void;
};

/** One benefit of the subscription. */
export const InfoCard = ({title, subtitle, link, isPrimeDisabled, onInfoPress, ...picture}: Props) => {
  const {theme} = useStyles();
  return (
    <BenefitItem
      {...picture}
      title={title}
      text={subtitle}
      endContent={
        link && !isPrimeDisabled ? (
          <PressArea drawnHeight={24} aria-label={t('more', {title})} onPress={() => onInfoPress(link)}>
            <Icon name={IconNames.notificationInfo24} color={theme.colors.text.textTertiary} />
          </PressArea>
        ) : undefined
      }
    />
  );
};
