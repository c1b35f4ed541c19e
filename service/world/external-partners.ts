/** Partner companies with benefits for subscribers. */
export const externalPartners = [
  {
    id: 2,
    name: 'Чистый лист',
    kind: 'cleaning',
    text: 'Уборка дома дешевле на\u00a015%',
    emoji: '🧽',
    colour: 'faf3e3',
    promocode: 'VUZEZ15',
  },
  {
    id: 3,
    name: 'Пион и\u00a0Ко',
    kind: 'flowers',
    text: 'Букеты дешевле на\u00a010%',
    emoji: '🌷',
    colour: 'fbedea',
    promocode: 'VUZEZ10',
  },
  {
    id: 4,
    name: 'Тихий час',
    kind: 'hotels',
    text: 'За\u00a0отели вернём 7% бонусами',
    emoji: '🧳',
    colour: 'e9f2f9',
    promocode: undefined,
  },
] as const;
