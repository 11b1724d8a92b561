import { expect, it } from 'vitest';
import { idCardValid, nipValid, peselValid, regonValid, taxMicroAccountValid } from './taxIdentifiers.ts';

it.each([
  [nipValid, '1234563218', '123-456-32-18', ['1234563219', '123-45-63-218', '123456321', '']],
  [peselValid, '44051401359', '02070803628', ['44051401358', '00000001359', '4405140135', '4405140135a']],
  // The check digit of the last one comes to 10, which is written as 0.
  [regonValid, '123456785', '12345678512347', ['123456784', '12345678512348', '000000000', '1234567851']],
  [regonValid, '12345678510050', '350012348', ['12345678510051']],
  [idCardValid, 'ABA300000', 'ABS123456', ['ABA300001', 'aba300000', 'AB3300000']],
  [
    taxMicroAccountValid,
    '87 6000 0002 0261 8604 1204 7840',
    '78600000020262676248302300',
    ['87600000020261860412047841', '36199000010000000024174417', '8760000002026186041204784'],
  ],
])('%o', (isValid, one, other, wrong) => {
  expect([one, other].filter((text) => !isValid(text))).toEqual([]);
  expect(wrong.filter(isValid)).toEqual([]);
});
