/** Names and descriptions of vehicles, offers and pages. Places keep their names. */
export const offers = {
  // Vehicles and their additions
  'Moped scooter': 'Moped',
  'Kick scooter': 'E-Scooter',
  Car: 'Auto',
  Bike: 'Fahrrad',
  'City car': 'Stadtauto',
  Van: 'Transporter',
  'Two seats and two helmets in the top case.': 'Zwei Sitze und zwei Helme in der Box.',
  'Four seats.': 'Vier Sitze.',
  'Room for a sofa.': 'Platz für ein Sofa.',
  '3 seats': '3 Sitze',
  '4 seats': '4 Sitze',
  'Electric, up to {} km': 'Elektrisch, bis zu {} km',
  'Trunk for two suitcases': 'Kofferraum für zwei Koffer',
  'Phone holder with charger': 'Handyhalter mit Ladegerät',
  '6 m³ of cargo space': '6 m³ Laderaum',
  Equipment: 'Ausstattung',
  'Child seat': 'Kindersitz',
  'Roof rack': 'Dachträger',
  'Automatic gearbox': 'Automatik',
  'For children from 9 to 36 kg, fitted before you arrive.':
    'Für Kinder von 9 bis 36 kg, schon eingebaut, wenn du kommst.',
  'Damage protection': 'Schadenschutz',
  'You pay no excess if the vehicle is damaged.':
    'Bei einem Schaden zahlst du keinen Selbstbehalt.',
  Cleaning: 'Reinigung',
  'Our vehicles wait in the bays with green lines at {}. Please bring yours back to one of them and take your belongings with you.':
    'Unsere Fahrzeuge stehen an der Station {} auf den grün markierten Plätzen. Bitte stell deines wieder dort ab und nimm deine Sachen mit.',

  // Packages, passes, plans and codes
  City: 'Stadt',
  Commuter: 'Pendler',
  Explorer: 'Entdecker',
  Town: 'Kleinstadt',
  Lakeside: 'Seeufer',
  Basic: 'Basis',
  Welcome: 'Willkommen',
  'For a first try; Good for every vehicle': 'Zum Ausprobieren; Gilt für jedes Fahrzeug',
  'About four short rides; Good for every vehicle':
    'Etwa vier kurze Fahrten; Gilt für jedes Fahrzeug',
  'To work and back for a week; Good for every vehicle':
    'Eine Woche zur Arbeit und zurück; Gilt für jedes Fahrzeug',
  'For long days out; Good for every vehicle': 'Für lange Ausflüge; Gilt für jedes Fahrzeug',
  'Three rides': 'Drei Fahrten',
  'Within seven days': 'In sieben Tagen',
  'Three rides of up to €4 each. What a ride costs more is paid as usual.':
    'Drei Fahrten zu je höchstens €\u00a04. Was eine Fahrt mehr kostet, zahlst du wie gewohnt.',
  'Day pass': 'Tagespass',
  'As often as you like for 24 hours': '24 Stunden, so oft du willst',
  'Rides of up to €4 each. What a ride costs more is paid as usual.':
    'Fahrten zu je höchstens €\u00a04. Was eine Fahrt mehr kostet, zahlst du wie gewohnt.',
  'Month pass': 'Monatspass',
  'Forty rides within a month': 'Vierzig Fahrten in einem Monat',
  'Forty rides of up to €4 each. The pass does not renew itself.':
    'Vierzig Fahrten zu je höchstens €\u00a04. Der Fahrpass verlängert sich nicht von selbst.',
  'Free unlocks': 'Keine Startgebühr',
  Saver: 'Sparer',
  'Every vehicle, at every hour': 'Jedes Fahrzeug, zu jeder Zeit',
  'Monthly credit': 'Monatsguthaben',
  'Five on us': 'Fünf geschenkt',
  'Twenty off': 'Zwanzig weniger',
  'Four cheaper rides': 'Vier günstigere Fahrten',
  'Hello Lindmere': 'Hallo Lindmere',
  'Free start': 'Kostenlos starten',
  'Gift card': 'Geschenkkarte',
  'You invited a friend': 'Du hast jemanden eingeladen',
  'Invited by a friend': 'Du wurdest eingeladen',

  // Invoices
  'Scooter ride': 'Mopedfahrt',
  'Moped scooter ride': 'Mopedfahrt',
  'Kick scooter ride': 'Fahrt mit dem E-Scooter',
  'Bike ride': 'Radfahrt',
  'City car ride': 'Fahrt mit dem Stadtauto',
  'Van ride': 'Fahrt mit dem Transporter',
  'Damaged helmet': 'Beschädigter Helm',
  'Cancellation of booking {}': 'Stornierung der Buchung {}',

  // Zones and kinds of places
  'End your ride by the river and save 20 % of its price.':
    'Beende deine Fahrt am Fluss und spare 20\u00a0% des Preises.',
  'Vehicles are short around the station: bring one and save 29 %.':
    'Am Bahnhof fehlen Fahrzeuge: Bring eines hin und spare 29\u00a0%.',
  'Rides that end in the harbour cost €3 more: we have to fetch the vehicle.':
    'Fahrten, die im Hafen enden, kosten €\u00a03 mehr: Wir müssen das Fahrzeug abholen.',
  Culture: 'Kultur',
  Sights: 'Sehenswertes',
  'Public transport': 'Bus und Bahn',
  Parking: 'Parken',
  'Drinking fountain': 'Trinkbrunnen',

  // Menu, newsletters, terms, and how a day is written
  'ddd D MMM': 'ddd, D. MMM',
  'Riding safely': 'Sicher fahren',
  'News from the city': 'Neues aus der Stadt',
  'Free minutes and offers': 'Freiminuten und Angebote',
  'Terms & Conditions': 'Geschäftsbedingungen',
  'Privacy Policy': 'Datenschutzerklärung',

  // Tutorials
  'Find one nearby': 'Finde eines in der Nähe',
  'Every pin is a vehicle you can take right now. Tap it to see price and charge.':
    'Jeder Pin ist ein freies Fahrzeug. Tippe ihn an, dann siehst du Preis und Ladung.',
  'Hold it for a while': 'Halte es dir frei',
  'Reserve, and nobody else can take it while you walk there.':
    'Reserviere, dann nimmt es dir niemand weg, während du hingehst.',
  Ride: 'Fahr los',
  'Unlock with one tap. Helmet on, one person per vehicle, no riding on sidewalks.':
    'Entsperre mit einem Tippen. Helm auf, eine Person je Fahrzeug, nicht auf dem Gehweg.',
  'Park with care': 'Parke mit Rücksicht',
  'Leave room for wheelchairs and strollers, take a photo, done.':
    'Lass Platz für Rollstühle und Kinderwagen, mach ein Foto, fertig.',
  'Welcome to the harbour': 'Willkommen am Hafen',
  'Wheels for every quay and alley.': 'Räder für jeden Kai und jede Gasse.',
  'Good to have you': 'Schön, dass du da bist',
  'Your first five euros are on us.': 'Die ersten fünf Euro gehen auf uns.',
  'Your account': 'Dein Konto',
  'Here you find help, your data and your rides.':
    'Hier findest du Hilfe, deine Daten und deine Fahrten.',
};
