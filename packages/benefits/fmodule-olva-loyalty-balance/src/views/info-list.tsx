import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {IconCircle, Illustration, PageBlock} from '@lmco/dsgn-sstm/views';
import type {OlvaLoyaltyStatusInfo} from '@lmco/smodule-olva-loyalty-info';
import {getLoyaltyInfoTexts} from '@lmco/smodule-olva-loyalty-info';
import {View} from 'react-native';
import {TextWithVektoIcon} from '../labels/text-with-vekto-icon';
import {Title} from '../labels/title';

type Props = {readonly banners: OlvaLoyaltyStatusInfo['banners']};

/** The programme's rules in short. */
export const InfoList = ({banners}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const vekto = theme.colors.text.textAccentVekto;
  const rows = getLoyaltyInfoTexts(banners);
  return rows.length > 0 ? (
    <PageBlock style={styles.list} testID="LoyaltyInfoList">
      {rows.map(({icon, title, description}, index) => (
        <View key={index} style={styles.row}>
          <IconCircle size={40}>
            {icon ? <Illustration source={{uri: icon}} width={24} height={24} /> : null}
          </IconCircle>
          <View style={styles.texts}>
            {title ? <Title text={title} /> : null}
            {description ? (
              <TextWithVektoIcon text={description} textStyle={styles.about} iconColor={vekto} />
            ) : null}
          </View>
        </View>
      ))}
    </PageBlock>
  ) : null;
};

const stylesheet = createStyleSheet(({components, colors, paddings, typography}) => ({
  list: {gap: paddings.x8},
  row: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  about: {...typography.BodyS, color: colors.text.textTertiary},
}));
