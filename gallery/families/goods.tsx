import {NO_PRODUCT_PHOTO_IMG} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {ProductImage, StockBar} from '@lmco/smodule-products/views';
import {View} from 'react-native';
import {Section} from '../parts';
import {picture} from '../stores';

const berry = {uri: picture('whole/fbedea', 360, '1f353')};
const lost = {uri: 'https://nowhere.test/size-360/lost.webp'};

const bars = [
  {count: 60, left: 42, daysLeft: 6},
  {count: 60, left: 12, daysLeft: 3},
  {count: 60, left: 1, daysLeft: 1, isWide: true},
  {count: 60, left: 1},
  {count: 60, left: 5, isSnippet: true},
  {count: 60, left: 12, isAdded: true},
];

const Goods = () => (
  <>
    <Section title="Остаток по скидке: 144 в карточке самого узкого телефона">
      {bars.map(({isWide, ...bar}, index) => (
        <View key={index} style={{width: bar.isSnippet ? 72 : isWide ? 180 : 144}}>
          <StockBar {...bar} />
        </View>
      ))}
    </Section>
    <Section title="Фото в строке: есть, потеряно, с сердцем" isRow>
      <ProductImage src={berry} testID="Berry" />
      <ProductImage src={lost} />
      <ProductImage src={NO_PRODUCT_PHOTO_IMG} heartButton={<Icon name="productCardHeartFilled16" />} />
    </Section>
  </>
);
export default Goods;
