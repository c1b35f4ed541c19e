import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Link, Typography} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {View} from 'react-native';
import type {CancellationDetails as Details} from '../server';
import {t} from '../texts';

type Props = {readonly details: Details; readonly onOfertaPress: () => void};

/** What isn't refunded, and why. */
export const CancellationDetails = ({details, onOfertaPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {description, fee, items = []} = details;
  // The fee is always shown, even if the server sends no title.
  const title = details.title || (fee ? t('fee', {sum: formatRoublesWithKopecks(fee)}) : undefined);
  return (
    <View style={styles.panel} testID="CancellationDetails">
      {title ? <Typography.H4Bold accessibilityRole="header">{title}</Typography.H4Bold> : null}
      {description ? <Typography.BodyM style={styles.quiet}>{description}</Typography.BodyM> : null}
      {items.length > 0 && (
        <View style={styles.items}>
          <Typography.BodyMBold>{t('whyCharge')}</Typography.BodyMBold>
          {items.map(({name, price}) => (
            <View key={name} style={styles.item}>
              <Typography.BodyM style={styles.name}>{name}</Typography.BodyM>
              <Typography.BodyM>{formatRoublesWithKopecks(price)}</Typography.BodyM>
            </View>
          ))}
        </View>
      )}
      <Typography.BodyS style={styles.quiet}>
        {t('termsInOferta')}
        <Link color="primary" onPress={onOfertaPress} prefixTestID="CancellationOferta">
          {t('ofertaLinkText')}
        </Link>
      </Typography.BodyS>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  panel: {
    gap: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  items: {gap: paddings.x2, paddingTop: paddings.x2},
  item: {...components.row, gap: paddings.x8},
  name: {flex: 1},
  quiet: {color: colors.text.textSecondary},
}));
