import {DeliveryRateList} from '@lmco/fmodule-assembly-and-delivery/views';
import {
  BankDiscountRow,
  CostBlock,
  CostRow,
  DiscountsList,
  PromoBlock,
  TotalRow,
} from '@lmco/fmodule-checkout-components/views';
import {
  HeaderText,
  ReplacementPoliciesSkeleton,
  ReplacementPolicyLine,
} from '@lmco/fmodule-replacement-policies/views';
import {useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const discounts = [
  {title: 'Скидка', type: 'items', amount: 130},
  {title: 'Промокод', type: 'promo', amount: 200.5},
];

const Costs = ({isUpdating = false}: {readonly isUpdating?: boolean}) => (
  <View style={{gap: 12}}>
    <CostRow title="Товары" value={1180} isUpdating={isUpdating} />
    <DiscountsList discounts={discounts} isUpdating={isUpdating} />
    <BankDiscountRow bankDiscount={50} />
    <CostRow title="Сборка" value={39} prevValue={79} isUpdating={isUpdating} />
    <CostRow title="Доставка" value={0} isUpdating={isUpdating} />
    <TotalRow value={838.5} isUpdating={isUpdating} />
  </View>
);

const rate = (title: string, price: number, description = '') => ({
  type: title,
  title,
  description,
  price,
  nominalPrice: price,
});

const policies = [
  {id: 1, description: 'Позвонить мне, подобрать замену, если не отвечу'},
  {id: 2, description: 'Не звонить, убрать из заказа'},
];

const Policies = () => {
  const [chosenId, choose] = useState(1);
  return policies.map((policy, index) => (
    <ReplacementPolicyLine
      key={policy.id}
      value={policy}
      checked={policy.id === chosenId}
      isLast={index === policies.length - 1}
      onPress={({id}) => choose(id)}
    />
  ));
};

export default () => (
  <>
    <Section title="Из чего складывается сумма">
      <Costs />
    </Section>
    <Section title="Считается заново">
      <Costs isUpdating />
    </Section>
    <Section title="Оформленный заказ">
      <CostBlock title="Товары" value={1180} />
      <CostBlock title="Доставка" free />
      <CostBlock title="Скидка" value={-130} isDiscounted />
      <CostBlock title="Бонусы" value={-50} isDiscounted isDiscountVektoColor fontSize="small" />
      <PromoBlock title="Промокод" promoName="зима200" value={-200} isDiscounted />
    </Section>
    <Section title="Сборка и доставка">
      <DeliveryRateList
        rateList={[rate('Доставка', 0), rate('Тяжёлый заказ', 50, '32\u00a0кг'), rate('Сервисный сбор', 19)]}
        testID="Rates"
      />
    </Section>
    <Section title="Замена товара">
      <HeaderText />
      <Policies />
    </Section>
    <Section title="Замены грузятся">
      <ReplacementPoliciesSkeleton />
    </Section>
  </>
);
