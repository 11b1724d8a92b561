/**
 * The constants and credentials of the test bank. They protect nothing: the bank listens on loopback only
 * and its customers are made up.
 */
export const bankSettings = {
  /** The first two digits of every activation code; names this bank at the configuration service. */
  identifier: '47',
  name: 'Bank Lipowy',
  login: 'pocket',
  password: 'Lipa-47-Wawel',
  /** 90 bytes, so that their base64 text has the 120 characters of a configuration credential. */
  configurationUser: 'tallo-pocket',
  configurationPassword: 'we193vq6yzc0bgaq48au1op76w2pc9xwv9mpcivgxy68qgovn4h0wsp9qw8c4tzq7ohny5q9j2ak9',
  applicationConstantAndroid:
    'fer6841xcq74ubpnw1ll4migiw7zgr2ah0exbqcil65m573aelj8vcpdyhbftd9t' +
    'p8j9rf5v9dh00wt5ie6h33b17es56hpwvk3bg33r8b9mscq84yeg748xt0nfg6tz',
  applicationConstantOther:
    'v8xgf1xdwdzrqnsn3t22udj4ab1372qsgthk1v51p66qu9by39lyclle50do3lza' +
    'ie9yay53xh6zgf009gl542fz76u1muzei5vgq5fwbzfo7n6qt6h9dsl5pz4azp9x',
  credentialFallbackPassword:
    'gvekgplfj6kkefizwh0s9owfugcm9ivfu168w7712105bmud1g2hgv1dvl04747h' +
    'omb85ujksedtcaqwm9nxxim2ctt0h10w5qc5orzdbzm0x7fwv2ee4rekno14msah',
  /** Iterations of the key that encrypts a challenge. */
  challengeIterations: 10_000,
  /** A wrong PIN this often blocks the customer. */
  maxAttempts: 5,
  /** Seconds between two looks of the application at the versions of the bank's resources. */
  versionsCycle: 60,
  /** A session that nobody uses ends after this time. */
  sessionIdleMs: 10 * 60_000,
  /** How far the clock of a phone may be off. */
  clockToleranceMs: 5 * 60_000,
  customer: { login: '48213907', pin: '246813', name: 'Joanna Wrońska' },
} as const;

export const basicCredential = (user: string, password: string): string =>
  Buffer.from(`${user}:${password}`).toString('base64');

/** What an application needs to know of this bank before its first request. */
export function applicationSettings(port: number, certificate: string, pushService: string) {
  return {
    BANK_APP_NAME: bankSettings.name,
    BANK_APP_IDENTIFIER: bankSettings.identifier,
    BANK_APP_PACKAGE_NAME: 'pl.banklipowy.pocket',
    BANK_APP_STORE_TYPE: 'google_play',
    BANK_APP_ANDROID_STORE_ID: 'pl.banklipowy.pocket',
    BANK_APP_IOS_STORE_ID: '1470000047',
    BANK_APP_HUAWEI_STORE_ID: 'C470000047',
    configurationHost: 'localhost',
    configurationPort: port,
    configurationCredential: basicCredential(
      bankSettings.configurationUser,
      bankSettings.configurationPassword,
    ),
    configurationCertificate: certificate,
    publicHost: 'localhost',
    applicationConstantAndroid: bankSettings.applicationConstantAndroid,
    applicationConstantOther: bankSettings.applicationConstantOther,
    credentialFallbackPassword: bankSettings.credentialFallbackPassword,
    pushService,
  };
}

export type ApplicationSettings = ReturnType<typeof applicationSettings>;
