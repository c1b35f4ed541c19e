import {ProductCustomInput, ProductPriceButton} from '@lmco/smodule-product-custom-input/views';
import {goods} from '../goods';
import {Section} from '../parts';

const Amounts = () => (
  <>
    <Section title="Цена как кнопка">
      <ProductPriceButton price={89.9} discount={0} onPress={() => {}} accessibilityLabel="Добавить молоко" />
      <ProductPriceButton price={100} discount={20} onPress={() => {}} accessibilityLabel="Добавить сыр" />
    </Section>
    <Section title="Товар, который считает корзина">
      <ProductCustomInput product={goods.weighed} />
      <ProductCustomInput product={goods.soldOut} />
    </Section>
  </>
);

export default Amounts;
