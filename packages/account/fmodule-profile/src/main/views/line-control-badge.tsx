import {useStyles} from '@lmco/dsgn-sstm';
import {Badge} from '@lmco/dsgn-sstm/views';
import {PromoCodesCountBadge} from '@lmco/fmodule-promocodes/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly type?: 'new' | 'promoCodesCount';
  readonly promoCodesBadgeInstanceId?: string;
};

/** A badge alone keeps to the top of its row: the box around it stands in the middle. */
export const LineControlBadge = ({type, promoCodesBadgeInstanceId}: Props) => {
  const {colors} = useStyles().theme;
  if (type === 'new') {
    return (
      <View>
        <Badge
          content={t('newBadge')}
          borderType="square"
          size="s"
          backgroundColor={colors.surface.surfaceAccentBlue}
          textColor={colors.text.onDarkTextPrimary}
        />
      </View>
    );
  }
  return type === 'promoCodesCount' && promoCodesBadgeInstanceId !== undefined ? (
    <View>
      <PromoCodesCountBadge instanceID={promoCodesBadgeInstanceId} />
    </View>
  ) : null;
};
