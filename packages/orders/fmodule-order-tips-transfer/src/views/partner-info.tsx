import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {describeActivity} from '@lmco/fmodule-order-tips';
import {NumberFormatter} from '@lmco/utils-formatters';
import {View} from 'react-native';
import type {TippedPartner} from '../state';
import {t} from '../texts';
import {PartnerFactoid} from './partner-factoid';

type Props = {
  readonly partner: Pick<
    TippedPartner,
    'name' | 'role' | 'description' | 'workPeriod' | 'performedOrdersCount'
  >;
};

export const PartnerInfo = ({partner}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {name, description, workPeriod, performedOrdersCount: count} = partner;
  return (
    <View style={styles.info}>
      <Typography.H3Bold style={styles.centred} numberOfLines={2} accessibilityRole="header" aria-level={1}>
        {name || t('yourTorvenDefaultName')}
      </Typography.H3Bold>
      <Typography.BodyM style={[styles.centred, styles.activity]}>
        {describeActivity(partner)}
      </Typography.BodyM>
      {description ? (
        <Typography.BodyM style={[styles.centred, styles.description]}>{description}</Typography.BodyM>
      ) : null}
      <View style={styles.facts}>
        {workPeriod ? <PartnerFactoid title={workPeriod} subtitle={t('inCompany')} /> : null}
        {count === 0 ? null : (
          <PartnerFactoid
            title={NumberFormatter.format(count)}
            subtitle={t('processedOrdersTotal', {count})}
          />
        )}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  info: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  centred: {textAlign: 'center'},
  activity: {color: colors.text.textTertiary},
  description: {marginTop: paddings.x4},
  facts: {...components.row, marginTop: paddings.x6},
}));
