// Made by scripts/pictures.ts from src/resources/images.
// biome-ignore-all format: read the SVG files instead
export const drawings = {
  'actions/bg_1': {
    viewBox: '0 0 114 138',
    preserveAspectRatio: 'xMaxYMin slice',
    shapes: (
<>
<g fill="#fff" fillOpacity=".05">
<circle cx="111" cy="27" r="27"/>
<circle cx="111" cy="27" r="50"/>
<circle cx="111" cy="27" r="74"/>
</g>
</>
    ),
  },
  'actions/bg_2': {
    viewBox: '0 0 114 138',
    preserveAspectRatio: 'xMaxYMin slice',
    shapes: (
<>
<g fill="#fff" fillOpacity=".05">
<path d="M67 0C75 18 102 16 114 41V0Z"/>
<path d="M45 0C57 34 98 31 114 68V0Z"/>
<path d="M23 0C30 49 90 50 114 100V0Z"/>
</g>
</>
    ),
  },
  'actions/bg_3': {
    viewBox: '0 0 114 138',
    preserveAspectRatio: 'xMaxYMin slice',
    shapes: (
<>
<g fill="#fff" fillOpacity=".05">
<path d="M90 0L114 28V0Z"/>
<path d="M65 0L114 58V0Z"/>
<path d="M36 0L114 87V0Z"/>
</g>
</>
    ),
  },
  'activation': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="86" y="20" width="68" height="124" rx="14"/>
<path d="M113 32h14"/>
</g>
<path fill="var(--button-1, #3949ab)" transform="translate(120 88) scale(.95)" d="M0 -30C11 -22 16 -13 16 -5C16 4 10 12 3 18V32A3 3 0 0 1 -3 32V18C-10 12 -16 4 -16 -5C-16 -13 -11 -22 0 -30Z"/>
<g fill="none" stroke="var(--accent, #20cea8)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M176 40v16M168 48h16M62 106v12M56 112h12"/>
</g>
</>
    ),
  },
  'app_update': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="86" y="20" width="68" height="124" rx="14"/>
<path d="M113 32h14"/>
<path fill="none" d="M120 58v36M106 80l14 14l14 -14"/>
</g>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M104 114h32"/>
</g>
<g fill="none" stroke="var(--accent, #20cea8)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M104 114h18"/>
</g>
</>
    ),
  },
  'avatars/consultant': {
    viewBox: '0 0 96 96',
    shapes: (
<>
<circle cx="48" cy="48" r="48" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<path fill="var(--button-1, #3949ab)" d="M16 83.8C18 67 31 60 48 60S78 67 80 83.8A48 48 0 0 1 16 83.8Z"/>
<circle cx="48" cy="40" r="16" fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="3.5"/>
<g fill="none" stroke="var(--button-1, #3949ab)" strokeWidth="3.5" strokeLinecap="round">
<path d="M26 42V38A22 22 0 0 1 70 38V42"/>
<path d="M70 48C69 56 63 60 55 60"/>
</g>
<g fill="var(--accent, #20cea8)">
<rect x="22" y="36" width="9" height="15" rx="4.5"/>
<rect x="65" y="36" width="9" height="15" rx="4.5"/>
</g>
</>
    ),
  },
  'bg_more': {
    viewBox: '0 0 352 190',
    preserveAspectRatio: 'xMaxYMin slice',
    shapes: (
<>
<g fill="#fff" fillOpacity=".05">
<circle cx="352" r="44"/>
<circle cx="352" r="78"/>
<circle cx="352" r="111"/>
</g>
</>
    ),
  },
  'cards/card_blue': {
    viewBox: '0 0 340 220',
    preserveAspectRatio: 'xMidYMid slice',
    shapes: (
<>
<rect width="340" height="220" fill="#2b3aa8"/>
<g fill="#1b2f94">
<path d="M0 220V150C90 110 180 190 340 96V220Z" fillOpacity=".55"/>
<path d="M0 220V196C120 150 210 226 340 150V220Z"/>
</g>
<g fill="#fff" fillOpacity=".05">
<circle cx="340" r="62"/>
<circle cx="340" r="108"/>
<circle cx="340" r="154"/>
</g>
<path fill="#fff" fillOpacity=".9" transform="translate(310 184) scale(.56)" d="M0 -30C11 -22 16 -13 16 -5C16 4 10 12 3 18V32A3 3 0 0 1 -3 32V18C-10 12 -16 4 -16 -5C-16 -13 -11 -22 0 -30Z"/>
</>
    ),
  },
  'error': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g transform="rotate(-9 120 84)">
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="86" y="20" width="68" height="124" rx="14"/>
<path d="M113 32h14"/>
</g>
<g fill="none" stroke="var(--button-1, #3949ab)" strokeWidth="7" strokeLinecap="round" strokeLinejoin="round">
<path d="M120 62v30M120 108v.1"/>
</g>
</g>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M170 48l10 -8M174 64l13 -1M160 38l4 -12"/>
</g>
</>
    ),
  },
  'later_login': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="86" y="20" width="68" height="124" rx="14"/>
<path d="M113 32h14"/>
<circle cx="120" cy="62" r="10"/>
<path fill="none" d="M102 94a18 14 0 0 1 36 0"/>
</g>
<g fill="var(--button-1, #3949ab)">
<circle cx="105" cy="116" r="4"/>
<circle cx="115" cy="116" r="4"/>
<circle cx="125" cy="116" r="4"/>
</g>
<circle cx="135" cy="116" r="4" fill="var(--accent, #20cea8)"/>
</>
    ),
  },
  'logo/dark/logo_dark': {
    viewBox: '0 0 32 32',
    shapes: (
<>
<rect width="32" height="32" rx="8.5" fill="#435cd9"/>
<path fill="#fff" d="M16 6C19.6 8.6 21.2 11.2 21.2 14C21.2 17 19.2 19.6 17 21.6V26A1 1 0 0 1 15 26V21.6C12.8 19.6 10.8 17 10.8 14C10.8 11.2 12.4 8.6 16 6Z"/>
</>
    ),
  },
  'logo/green/logo_green': {
    viewBox: '0 0 32 32',
    shapes: (
<>
<rect width="32" height="32" rx="8.5" fill="#00954c"/>
<path fill="#fff" d="M16 6C19.6 8.6 21.2 11.2 21.2 14C21.2 17 19.2 19.6 17 21.6V26A1 1 0 0 1 15 26V21.6C12.8 19.6 10.8 17 10.8 14C10.8 11.2 12.4 8.6 16 6Z"/>
</>
    ),
  },
  'logo/light/logo_light': {
    viewBox: '0 0 32 32',
    shapes: (
<>
<rect width="32" height="32" rx="8.5" fill="#3949ab"/>
<path fill="#fff" d="M16 6C19.6 8.6 21.2 11.2 21.2 14C21.2 17 19.2 19.6 17 21.6V26A1 1 0 0 1 15 26V21.6C12.8 19.6 10.8 17 10.8 14C10.8 11.2 12.4 8.6 16 6Z"/>
</>
    ),
  },
  'logo_blik': {
    viewBox: '0 0 36 36',
    shapes: (
<>
<rect width="36" height="36" rx="9" fill="#2d2d66"/>
<g fill="#fff">
<circle cx="9.5" cy="13.5" r="3"/>
<circle cx="18" cy="13.5" r="3"/>
<circle cx="26.5" cy="13.5" r="3"/>
<circle cx="9.5" cy="22" r="3"/>
<circle cx="18" cy="22" r="3"/>
</g>
<circle cx="26.5" cy="22" r="3" fill="#33dcc0"/>
</>
    ),
  },
  'logo_blik_no_background': {
    viewBox: '0 0 36 36',
    shapes: (
<>
<g fill="#fff">
<circle cx="7" cy="12.5" r="4"/>
<circle cx="18" cy="12.5" r="4"/>
<circle cx="29" cy="12.5" r="4"/>
<circle cx="7" cy="23.5" r="4"/>
<circle cx="18" cy="23.5" r="4"/>
</g>
<circle cx="29" cy="23.5" r="4" fill="#33dcc0"/>
</>
    ),
  },
  'maintenance': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M126.5 99.8L130.9 108.1A46 46 0 0 1 122.9 113.9L116.4 107.2A37 37 0 0 1 106.2 110.5L104.9 119.7A46 46 0 0 1 95.1 119.7L93.8 110.5A37 37 0 0 1 83.6 107.2L77.1 113.9A46 46 0 0 1 69.1 108.1L73.5 99.8A37 37 0 0 1 67.2 91.2L58.0 92.8A46 46 0 0 1 55.0 83.5L63.4 79.3A37 37 0 0 1 63.4 68.7L55.0 64.5A46 46 0 0 1 58.0 55.2L67.2 56.8A37 37 0 0 1 73.5 48.2L69.1 39.9A46 46 0 0 1 77.1 34.1L83.6 40.8A37 37 0 0 1 93.8 37.5L95.1 28.3A46 46 0 0 1 104.9 28.3L106.2 37.5A37 37 0 0 1 116.4 40.8L122.9 34.1A46 46 0 0 1 130.9 39.9L126.5 48.2A37 37 0 0 1 132.8 56.8L142.0 55.2A46 46 0 0 1 145.0 64.5L136.6 68.7A37 37 0 0 1 136.6 79.3L145.0 83.5A46 46 0 0 1 142.0 92.8L132.8 91.2A37 37 0 0 1 126.5 99.8Z"/>
<circle cx="100" cy="74" r="14"/>
</g>
<g fill="var(--surface-card, #fff)" stroke="var(--accent, #20cea8)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M142.3 111.5L135.0 105.7A28.5 28.5 0 0 1 141.0 97.5L148.7 102.7A19.5 19.5 0 0 1 157.2 98.9L158.6 89.7A28.5 28.5 0 0 1 168.6 90.7L168.0 100.0A19.5 19.5 0 0 1 175.6 105.5L184.2 102.1A28.5 28.5 0 0 1 188.4 111.3L180.0 115.4A19.5 19.5 0 0 1 179.0 124.7L186.3 130.5A28.5 28.5 0 0 1 180.4 138.7L172.6 133.5A19.5 19.5 0 0 1 164.1 137.3L162.8 146.5A28.5 28.5 0 0 1 152.7 145.5L153.3 136.1A19.5 19.5 0 0 1 145.8 130.7L137.1 134.1A28.5 28.5 0 0 1 133.0 124.9L141.4 120.7A19.5 19.5 0 0 1 142.3 111.5Z"/>
<circle cx="160.7" cy="118.1" r="6.5"/>
</g>
</>
    ),
  },
  'map/marker_atm_dark': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#048276" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<rect x="12" y="15" width="20" height="13" rx="2"/>
<circle cx="22" cy="21.5" r="2.6"/>
</g>
</>
    ),
  },
  'map/marker_atm_green': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#4c8a2e" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<rect x="12" y="15" width="20" height="13" rx="2"/>
<circle cx="22" cy="21.5" r="2.6"/>
</g>
</>
    ),
  },
  'map/marker_atm_light': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#008577" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<rect x="12" y="15" width="20" height="13" rx="2"/>
<circle cx="22" cy="21.5" r="2.6"/>
</g>
</>
    ),
  },
  'map/marker_bank_dark': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#435cd9" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<path d="M13 19L22 13.5L31 19Z"/>
<path d="M15.5 23V27M22 23V27M28.5 23V27M13 31H31"/>
</g>
</>
    ),
  },
  'map/marker_bank_green': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#007d3f" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<path d="M13 19L22 13.5L31 19Z"/>
<path d="M15.5 23V27M22 23V27M28.5 23V27M13 31H31"/>
</g>
</>
    ),
  },
  'map/marker_bank_light': {
    viewBox: '0 0 44 56',
    shapes: (
<>
<path fill="#3949ab" stroke="#fff" strokeWidth="2" strokeLinejoin="round" d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"/>
<g fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round" strokeLinejoin="round">
<path d="M13 19L22 13.5L31 19Z"/>
<path d="M15.5 23V27M22 23V27M28.5 23V27M13 31H31"/>
</g>
</>
    ),
  },
  'no_content': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path strokeDasharray="0.1 10" d="M92 72v-34a8 8 0 0 1 8 -8h40a8 8 0 0 1 8 8v34"/>
</g>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M62 92l14 -22h88l14 22v38a10 10 0 0 1 -10 10h-96a10 10 0 0 1 -10 -10z"/>
<path fill="none" d="M62 92h32a4 4 0 0 1 4 4a12 12 0 0 0 12 12h20a12 12 0 0 0 12 -12a4 4 0 0 1 4 -4h32"/>
</g>
</>
    ),
  },
  'no_fit': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M52 52a10 10 0 0 1 10 -10h46v26a16 16 0 0 0 0 32v26h-46a10 10 0 0 1 -10 -10z"/>
</g>
<g fill="var(--surface-card, #fff)" stroke="var(--accent, #20cea8)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M146 42h32a10 10 0 0 1 10 10v64a10 10 0 0 1 -10 10h-32v-26h-16v-32h16z"/>
</g>
</>
    ),
  },
  'no_internet': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M84 108a24 24 0 0 1 -2 -48a38 38 0 0 1 73 -9a29 29 0 0 1 3 57z"/>
</g>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path strokeDasharray="0.1 10" d="M120 120v24"/>
<circle cx="120" cy="154" r="5"/>
</g>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path fill="none" d="M110 66l20 20M130 66l-20 20"/>
</g>
</>
    ),
  },
  'no_permission': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path fill="none" d="M94 78v-18a26 26 0 0 1 52 0v18"/>
<rect x="76" y="76" width="88" height="66" rx="12"/>
<path d="M120 108v12"/>
</g>
<circle cx="120" cy="104" r="7" fill="var(--button-1, #3949ab)"/>
</>
    ),
  },
  'tutorial/tutorial_1': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="52" y="28" width="136" height="92" rx="10"/>
<path d="M36 134h168a0 0 0 0 1 0 0a10 10 0 0 1 -10 10h-148a10 10 0 0 1 -10 -10z"/>
</g>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M92 52h56M92 70h56"/>
</g>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="14" strokeLinecap="round" strokeLinejoin="round">
<path d="M92 94h56"/>
</g>
</>
    ),
  },
  'tutorial/tutorial_2': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="52" y="28" width="136" height="92" rx="10"/>
<path d="M36 134h168a0 0 0 0 1 0 0a10 10 0 0 1 -10 10h-148a10 10 0 0 1 -10 -10z"/>
</g>
<g fill="none" stroke="var(--surface-outline, #bbbbcc)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M92 50h76M92 98h52"/>
</g>
<g fill="var(--surface-outline, #bbbbcc)">
<circle cx="76" cy="50" r="5"/>
<circle cx="76" cy="98" r="5"/>
</g>
<rect x="62" y="62" width="116" height="24" rx="6" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<circle cx="76" cy="74" r="5" fill="var(--accent, #20cea8)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<path d="M92 74h64"/>
</g>
</>
    ),
  },
  'tutorial/tutorial_3': {
    viewBox: '0 0 240 180',
    shapes: (
<>
<circle cx="136" cy="104" r="68" fill="var(--button-1, #3949ab)" fillOpacity="var(--tint-opacity, .1)"/>
<g fill="var(--surface-card, #fff)" stroke="var(--button-1, #3949ab)" strokeWidth="4" strokeLinecap="round" strokeLinejoin="round">
<rect x="52" y="28" width="136" height="92" rx="10"/>
<path d="M36 134h168a0 0 0 0 1 0 0a10 10 0 0 1 -10 10h-148a10 10 0 0 1 -10 -10z"/>
<circle cx="100" cy="74" r="20"/>
<path d="M100 65v18M91 74h18"/>
<rect x="150" y="66" width="48" height="86" rx="10"/>
</g>
<g fill="var(--accent, #20cea8)">
<circle cx="164" cy="102" r="4"/>
<circle cx="174" cy="102" r="4"/>
<circle cx="184" cy="102" r="4"/>
<circle cx="164" cy="114" r="4"/>
<circle cx="174" cy="114" r="4"/>
<circle cx="184" cy="114" r="4"/>
</g>
</>
    ),
  },
};
