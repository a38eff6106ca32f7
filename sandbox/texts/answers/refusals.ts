/** Refusals, and the requirements that a rider doesn't meet. */
export const refusals = {
  // Account
  'This e-mail address already has an account. Please log in.':
    'Zu dieser E-Mail-Adresse gibt es schon ein Konto. Bitte melde dich an.',
  'A password needs 8 characters, among them a capital, a small letter and a digit.':
    'Ein Passwort braucht 8 Zeichen, darunter einen Großbuchstaben, einen Kleinbuchstaben und eine Ziffer.',
  'Please enter a valid e-mail address.': 'Bitte gib eine gültige E-Mail-Adresse ein.',
  'Please enter an e-mail address.': 'Bitte gib eine E-Mail-Adresse ein.',
  'This account has signed up already. Please log in.':
    'Dieses Konto ist schon registriert. Bitte melde dich an.',
  'Please enter a valid phone number.': 'Bitte gib eine gültige Telefonnummer ein.',
  'This text is too long.': 'Dieser Text ist zu lang.',
  'This e-mail address is already in use.': 'Diese E-Mail-Adresse wird schon verwendet.',
  'This phone number is already in use.': 'Diese Telefonnummer wird schon verwendet.',
  'You need to be at least {} years old.': 'Du musst mindestens {} Jahre alt sein.',
  'Please go to the vehicle first.': 'Bitte geh erst zum Fahrzeug.',
  'That was wrong too often. Please try again in 15 minutes.':
    'Das war zu oft falsch. Bitte versuch es in 15 Minuten noch einmal.',
  'This e-mail address and password do not match.':
    'E-Mail-Adresse und Passwort passen nicht zusammen.',
  'We have just sent you a code. Please give it a moment to arrive.':
    'Wir haben dir gerade einen Code geschickt. Bitte warte noch einen Moment.',
  'This code is wrong or no longer valid.': 'Dieser Code ist falsch oder nicht mehr gültig.',
  'Please choose a picture or a PDF.': 'Bitte wähle ein Bild oder ein PDF.',
  'This file is empty.': 'Diese Datei ist leer.',
  'Please accept the new terms and conditions first.':
    'Bitte stimme zuerst den neuen Geschäftsbedingungen zu.',
  'This license has been checked already.': 'Dieser Führerschein wurde schon geprüft.',
  'There is a new version of {}. Please update to go on riding.':
    'Es gibt eine neue Version von {}. Bitte aktualisiere die App, um weiterzufahren.',

  // Riding
  'Your first name is missing.': 'Dein Vorname fehlt.',
  'Your last name is missing.': 'Dein Nachname fehlt.',
  'Your date of birth is missing.': 'Dein Geburtsdatum fehlt.',
  'Your street is missing.': 'Deine Straße fehlt.',
  'Your postcode is missing.': 'Deine Postleitzahl fehlt.',
  'Your city is missing.': 'Dein Wohnort fehlt.',
  'You have to be {} years old to ride.': 'Zum Fahren musst du {} Jahre alt sein.',
  'Please have your driving license checked.': 'Bitte lass deinen Führerschein prüfen.',
  'The vehicle is in a no-ride zone. Please leave it outside.':
    'Das Fahrzeug steht in einer Sperrzone. Bitte stell es außerhalb ab.',
  'The vehicle has to stay in the business area of {}.':
    'Das Fahrzeug muss im Geschäftsgebiet von {} bleiben.',
  'Please bring the vehicle to {}.': 'Bitte bring das Fahrzeug hierher: {}.',
  'You already have a vehicle. Please give it back first.':
    'Du hast schon ein Fahrzeug. Bitte gib es zuerst zurück.',
  'You can have up to {} vehicles at once. Please give one back first.':
    'Du kannst bis zu {} Fahrzeuge gleichzeitig haben. Bitte gib zuerst eines zurück.',
  'We do not know this vehicle. Please check its code.':
    'Dieses Fahrzeug kennen wir nicht. Bitte prüfe seinen Code.',
  'Somebody else has just taken this vehicle.':
    'Jemand anders hat dieses Fahrzeug gerade genommen.',
  'This vehicle is not back yet.': 'Dieses Fahrzeug ist noch nicht zurück.',
  'This reservation can not be canceled any more.':
    'Diese Reservierung lässt sich nicht mehr aufheben.',
  'This reservation is over.': 'Diese Reservierung ist vorbei.',
  'This ride is already over.': 'Diese Fahrt ist schon beendet.',
  'This is not the code of the vehicle that you have reserved.':
    'Das ist nicht der Code des Fahrzeugs, das du reserviert hast.',
  'This vehicle is only reserved. Scan its code to ride it.':
    'Dieses Fahrzeug ist nur reserviert. Scanne seinen Code, um loszufahren.',
  'This vehicle has no such part.': 'Dieses Teil hat das Fahrzeug nicht.',
  'Please describe the damage.': 'Bitte beschreibe den Schaden.',
  'This ride is of another vehicle.': 'Diese Fahrt gehört zu einem anderen Fahrzeug.',
  'You already have an active radar.': 'Dein Radar läuft schon.',
  'We do not know where you are. Please allow the location.':
    'Wir wissen nicht, wo du bist. Bitte gib deinen Standort frei.',

  // Booking
  'This vehicle has just been booked for that time. Please choose another.':
    'Dieses Fahrzeug wurde für diese Zeit gerade gebucht. Bitte wähle ein anderes.',
  'Vehicles can not be booked here.': 'Hier lassen sich keine Fahrzeuge buchen.',
  'Please give a reason for this trip.': 'Bitte gib einen Grund für diese Fahrt an.',
  'This station has no vehicle of this kind.': 'An dieser Station gibt es kein solches Fahrzeug.',
  'Only a running ride can be extended.': 'Nur eine laufende Fahrt lässt sich verlängern.',
  'A running booking can only be given a later end.':
    'Eine laufende Buchung kann nur ein späteres Ende bekommen.',
  'There is no such booking of yours to add a vehicle to.':
    'Du hast keine solche Buchung, zu der ein Fahrzeug hinzukommen könnte.',
  'This booking can not be changed any more.': 'Diese Buchung lässt sich nicht mehr ändern.',
  'A running booking can only be extended.': 'Eine laufende Buchung lässt sich nur verlängern.',
  'This time has passed. Please choose a later one.':
    'Diese Zeit ist vorbei. Bitte wähle eine spätere.',
  'This booking can not be canceled any more.': 'Diese Buchung lässt sich nicht mehr stornieren.',
  'You can pick this vehicle up from 15 minutes before its time.':
    'Du kannst dieses Fahrzeug ab 15 Minuten vor Beginn abholen.',
  'This vehicle has not come back yet. Please try again in a moment.':
    'Dieses Fahrzeug ist noch nicht zurück. Bitte versuch es gleich noch einmal.',
  'This booking can not be checked in any more.':
    'Für diese Buchung kannst du nicht mehr einchecken.',
  'This booking can not be picked up any more.':
    'Das Fahrzeug dieser Buchung lässt sich nicht mehr abholen.',
  'We can not look that far ahead.': 'So weit können wir nicht vorausplanen.',
  'We do not know this station.': 'Diese Station kennen wir nicht.',
  'We do not know this place.': 'Diesen Ort kennen wir nicht.',
  'This place lies outside the business area.': 'Dieser Ort liegt außerhalb des Geschäftsgebiets.',
  'This place lies in a no-ride zone.': 'Dieser Ort liegt in einer Sperrzone.',
  'Bookings can begin up to {} days ahead.': 'Buchen kannst du bis zu {} Tage im Voraus.',
  'A date and a time are needed.': 'Bitte gib Datum und Uhrzeit an.',
  'The return has to be after the pick-up.': 'Die Rückgabe muss nach der Abholung liegen.',
  'We do not offer this addition.': 'Dieses Extra bieten wir nicht an.',
  'This kind of vehicle can not be booked.': 'Solche Fahrzeuge lassen sich nicht buchen.',

  // Paying
  'Your bank declined this card. Please use another one.':
    'Deine Bank hat diese Karte abgelehnt. Bitte nimm eine andere.',
  'This is no card number.': 'Das ist keine Kartennummer.',
  'Please check the security code of your card.': 'Die Prüfziffer deiner Karte stimmt nicht.',
  'Please check the expiry date of your card.': 'Bitte prüfe das Ablaufdatum deiner Karte.',
  'This card has expired.': 'Diese Karte ist abgelaufen.',
  'Please enter the name on your card.': 'Bitte gib den Namen ein, der auf deiner Karte steht.',
  'We could not read your card. Please enter it again.':
    'Wir konnten deine Karte nicht lesen. Bitte gib sie noch einmal ein.',
  'Cards can not be added here.': 'Hier lassen sich keine Karten hinzufügen.',
  'No card was added.': 'Es wurde keine Karte hinzugefügt.',
  'Please add a way to pay.': 'Bitte füge ein Zahlungsmittel hinzu.',
  'There is no invoice to pay in the app.':
    'Es gibt keine Rechnung, die sich in der App bezahlen lässt.',
  'Your sign-up fee is paid already.': 'Deine Anmeldegebühr ist schon bezahlt.',
  'The sign-up fee can not be paid this way.': 'So lässt sich die Anmeldegebühr nicht bezahlen.',
  'This way to pay is not offered here.': 'Diese Zahlungsart gibt es hier nicht.',
  'Please choose your bank.': 'Bitte wähle deine Bank.',
  'Please pay the sign-up fee.': 'Bitte bezahle die Anmeldegebühr.',
  'Please pay your open invoices first.': 'Bitte bezahle zuerst deine offenen Rechnungen.',
  'This payment step is no longer valid. Please start again.':
    'Dieser Zahlungsschritt gilt nicht mehr. Bitte fang noch einmal an.',
  'Apple Pay did not confirm this payment.': 'Apple Pay hat diese Zahlung nicht bestätigt.',

  // Wallet
  'This code has expired.': 'Dieser Code ist abgelaufen.',
  'This code is for another city.': 'Dieser Code gilt in einer anderen Stadt.',
  'You have already used this code.': 'Diesen Code hast du schon eingelöst.',
  'This code is for signing up only.': 'Dieser Code gilt nur bei der Registrierung.',
  'This is your own code. Share it with a friend.':
    'Das ist dein eigener Code. Teile ihn mit Freunden.',
  "You have already used a friend's code.": 'Du hast schon einen Einladungscode eingelöst.',
  "A friend's code is for new riders, before their first ride.":
    'Ein Einladungscode gilt nur vor der ersten Fahrt.',
  'We do not know this code. Please check it.': 'Diesen Code kennen wir nicht. Bitte prüfe ihn.',
  'This membership is not sold here.': 'Dieses Abo gibt es hier nicht.',
  'You are a member already.': 'Du hast schon ein Abo.',
  'You have no such membership.': 'Dieses Abo hast du nicht.',
  'This offer is not sold here.': 'Dieses Angebot gibt es hier nicht.',
  'You have bought this package as often as it can be bought.':
    'Öfter lässt sich dieses Paket nicht kaufen.',
  'You already have this pass. You can buy it again when it is over.':
    'Diesen Fahrpass hast du schon. Wenn er abgelaufen ist, kannst du ihn wieder kaufen.',
  'You need a ride pass for a van.': 'Für einen Transporter brauchst du einen Fahrpass.',
  'You need a balance of €{} for a car.': 'Für ein Auto brauchst du €\u00a0{} Guthaben.',

  // Business accounts
  'Please say which company pays.': 'Bitte sag, welche Firma zahlt.',
  'You do not belong to this business account.': 'Du gehörst nicht zu diesem Firmenkonto.',
  'A ride still runs on this business account.': 'Auf dieses Firmenkonto läuft noch eine Fahrt.',
  'We do not know this code. Please ask the owner of the business account.':
    'Diesen Code kennen wir nicht. Bitte frag die Person, der das Firmenkonto gehört.',
  'You are no member of this business account.': 'Du bist kein Mitglied dieses Firmenkontos.',
  'You already have a business account.': 'Du hast schon ein Firmenkonto.',
  'The business account has no way to pay yet.': 'Das Firmenkonto hat noch kein Zahlungsmittel.',
  'You already belong to this business account.': 'Du gehörst schon zu diesem Firmenkonto.',
  'This request was answered already.': 'Diese Anfrage wurde schon beantwortet.',
};
