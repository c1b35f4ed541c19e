import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  CustomCrossComponentView,
  Illustration,
  ImageWithFallback,
  SvgMask,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Section} from '../parts';

const noAddress = {uri: 'photo.jpg'};
const missing = {uri: 'https://nowhere.invalid/photo.jpg'};
const strokes = ['M20 60 L110 30 L90 80 L200 50'];

const Images = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <>
      <Section title="Illustration" isRow>
        {Object.entries(EIllustrations).map(([name, source]) => (
          <View key={name} style={styles.cell}>
            <Illustration source={source} width={96} height={96} />
            <Typography.BodyXxs style={styles.name}>
              {name.replace('Illustration', '').replace(/[A-Z][a-z]+/g, '$& ')}
            </Typography.BodyXxs>
          </View>
        ))}
      </Section>
      <Section title="ImageWithFallback: без адреса, с ошибкой, с рамкой" isRow>
        <ImageWithFallback
          source={noAddress}
          defaultSource={EIllustrations.IllustrationNoImageGroceryCard}
          style={styles.photo}
        />
        <ImageWithFallback
          source={missing}
          errorSource={EIllustrations.IllustrationNoImageRTECard}
          style={styles.photo}
        />
        <Illustration
          source={EIllustrations.IllustrationMCartGoods}
          width={96}
          height={96}
          rounding={theme.roundings.x8}
          borderWidth={1}
          borderColor={theme.colors.surface.surfaceAdditional}
        />
      </Section>
      <Section title="CustomCrossComponentView" isRow>
        <View>
          <Typography.BodyM>1 290,50 ₽</Typography.BodyM>
          <CustomCrossComponentView />
        </View>
      </Section>
      <Section title="SvgMask">
        <View style={styles.mask}>
          <View style={styles.prize}>
            <Typography.H4Bold>Скидка 10 %</Typography.H4Bold>
          </View>
          <SvgMask paths={strokes} strokeWidth={24} animatedProps={undefined} />
        </View>
      </Section>
    </>
  );
};

export default Images;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  cell: {width: 104, alignItems: 'center', gap: paddings.x2},
  name: {color: colors.text.textSecondary, textAlign: 'center'},
  photo: {
    width: 96,
    height: 96,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  mask: {height: 112, borderRadius: roundings.x8, overflow: 'hidden'},
  prize: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
}));
