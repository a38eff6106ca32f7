import android.app.Activity
import android.content.Intent
import android.os.Bundle

/**
 * The app's icon starts this activity. If it started MainActivity, Android would close what is open above that: a card
 * sheet, a bank's confirmation, an identity check. While the app is running, this activity only brings it to the front.
 */
class LauncherActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    if (isTaskRoot) startActivity(Intent(this, MainActivity::class.java))
    finish()
  }
}
