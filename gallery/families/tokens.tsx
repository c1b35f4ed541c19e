import {createStyleSheet, lightTheme, useStyles} from '@lmco/core-theme';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Section} from '../parts';

const groups = Object.entries(lightTheme.colors);

const Tokens = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <>
      {groups.map(([group, colors]) => (
        <Section key={group} title={group}>
          {Object.entries<string>(colors).map(([name, color]) => (
            <View key={name} style={styles.row}>
              <View style={[styles.swatch, {backgroundColor: color}]} />
              <Typography.BodyS style={styles.name}>{name}</Typography.BodyS>
              <Typography.BodyS style={styles.value}>{color}</Typography.BodyS>
            </View>
          ))}
        </Section>
      ))}
      <Section title="Тени: Soft и Hard" isRow>
        {Object.values(theme.shadows).flatMap(family =>
          Object.entries(family).map(([size, shadow], index) => (
            <View key={`${size}${index}${shadow.boxShadow}`} style={[styles.card, shadow]}>
              <Typography.BodyMBold>{size}</Typography.BodyMBold>
            </View>
          )),
        )}
      </Section>
      <Section title="Скругления" isRow>
        {Object.entries(theme.roundings).map(([name, borderRadius]) => (
          <View key={name} style={[styles.corner, {borderRadius}]}>
            <Typography.BodyS>{borderRadius}</Typography.BodyS>
          </View>
        ))}
      </Section>
    </>
  );
};

export default Tokens;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  swatch: {
    width: 32,
    height: 32,
    borderRadius: roundings.x4,
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
  },
  name: {flex: 1},
  value: {color: colors.text.textSecondary},
  card: {
    width: 96,
    height: 64,
    margin: paddings.x2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  corner: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
