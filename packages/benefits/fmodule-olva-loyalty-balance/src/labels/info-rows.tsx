import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {IconCircle, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {OlvaLoyaltyStatusInfo} from '@lmco/smodule-olva-loyalty-info';
import {getLoyaltyInfoTexts} from '@lmco/smodule-olva-loyalty-info';
import {View} from 'react-native';
import {LabelBackground} from './ground';
import {TextWithVektoIcon} from './text-with-vekto-icon';
import {Title} from './title';

const RowIcon = ({icon, size}: {readonly icon: string | undefined; readonly size: number}) =>
  icon ? <Illustration source={{uri: icon}} width={size} height={size} /> : null;

/** The main rules of the programme, and its text about retailers. */
export const InfoRows = ({
  banners,
  retailersBanner,
}: Pick<OlvaLoyaltyStatusInfo, 'banners' | 'retailersBanner'>) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <>
      {getLoyaltyInfoTexts(banners).map(({icon, title, titleIcon, description, descriptionIcon}, index) => (
        <View key={index} style={styles.row}>
          <IconCircle size={40}>
            <RowIcon icon={icon} size={24} />
          </IconCircle>
          <View style={styles.texts}>
            <View style={styles.line}>
              {title ? <Title text={title} /> : null}
              <RowIcon icon={titleIcon} size={16} />
            </View>
            <View style={styles.line}>
              {description ? (
                <TextWithVektoIcon
                  text={description}
                  textStyle={styles.about}
                  iconColor={theme.colors.text.textAccentVekto}
                />
              ) : null}
              <RowIcon icon={descriptionIcon} size={16} />
            </View>
          </View>
        </View>
      ))}
      {retailersBanner ? (
        <View style={styles.shops}>
          <LabelBackground url={retailersBanner.background} />
          <View style={styles.texts}>
            <Typography.BodyMBold style={styles.shopsTitle}>{retailersBanner.title}</Typography.BodyMBold>
            <Typography.BodyS style={styles.shopsAbout}>{retailersBanner.description}</Typography.BodyS>
          </View>
          <RowIcon icon={retailersBanner.icon} size={48} />
        </View>
      ) : null}
    </>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, typography}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  line: {...components.rowAI, gap: paddings.x2},
  about: {...typography.BodyS, color: colors.text.textTertiary},
  shops: {
    ...components.rowAI,
    ...components.hidden,
    gap: paddings.x6,
    minHeight: 72,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: '#E1F1F2',
  },
  shopsTitle: {color: colors.text.onLightTextPrimary},
  shopsAbout: {color: colors.text.onLightTextSecondary},
}));
