export * from './account';
export * from './orders';
export * from './products';
export * from './promotions';
export * from './restaurants';
export * from './shops';
export * from './start';
