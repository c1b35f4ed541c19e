import '@lmco/effects-animation/register';
import '@lmco/effects-async-alert/register';
import '@lmco/fmodule-accessibility-utils/register';
import '@lmco/smodule-snackbar/register';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {asyncAlert} from '@lmco/effects-async-alert';
import {AlertHost} from '@lmco/effects-async-alert/views';
import type {SnackbarRequest} from '@lmco/smodule-snackbar';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import {ConnectedSnackbarManager} from '@lmco/smodule-snackbar/views';
import {createPortal} from 'react-dom';
import {StyleSheet, View} from 'react-native';
import {Section} from '../parts';

const Open = ({title, onPress}: {title: string; onPress: () => void}) => (
  <PressArea onPress={onPress}>
    <Typography.BodyM>{title}</Typography.BodyM>
  </PressArea>
);

const snackbars: Record<string, SnackbarRequest> = {
  'Короткий снекбар': {text: 'Адрес сохранён'},
  'Длинный снекбар': {
    text: 'Не получилось добавить товар: в этом магазине он закончился, пока вы выбирали. Посмотрите похожие',
  },
  'С заголовком': {title: 'Корзина изменилась', text: 'Два товара подорожали, один закончился'},
  'С кнопкой': {
    text: 'Список удалён',
    buttons: [{text: 'Вернуть', msg: {type: 'restore'}, moduleId: 'lists'}],
  },
  'По центру': {text: 'Скопировано', isAlignCenter: true},
};

const alerts: Record<string, Parameters<typeof asyncAlert>> = {
  'Вопрос с удалением': [
    'Удалить корзину?',
    'В ней останется 12 товаров из «Лаванды»',
    {id: 1, text: 'Отмена', style: 'cancel'},
    {id: 2, text: 'Удалить', style: 'destructive'},
  ],
  'Длинный вопрос': [
    'Стоимость доставки посылки изменилась',
    'Новая цена — 540 ₽. Если она не подходит, заказ можно отменить бесплатно в течение пяти минут',
    {id: 1, text: 'Согласиться и продолжить'},
    {id: 2, text: 'Не сейчас', style: 'cancel'},
  ],
  Сообщение: ['Слишком много попыток', 'Попробуйте войти через 10 минут'],
};

const Services = () => (
  <>
    <Section title="Снекбары">
      {Object.entries(snackbars).map(([title, request]) => (
        <Open key={title} title={title} onPress={() => deprecatedSnackbarApi.showSnackbar(request)} />
      ))}
    </Section>
    <Section title="Диалоги">
      {Object.entries(alerts).map(([title, alert]) => (
        <Open key={title} title={title} onPress={() => void asyncAlert(...alert)} />
      ))}
    </Section>
    {createPortal(
      <View style={layer.above}>
        <ConnectedSnackbarManager />
        <AlertHost />
      </View>,
      document.body,
    )}
  </>
);

const layer = StyleSheet.create({
  above: {position: 'fixed' as 'absolute', inset: 0, pointerEvents: 'box-none'},
});

export default Services;
