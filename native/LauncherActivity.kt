import android.app.Activity
import android.content.Intent
import android.os.Bundle

/**
 * What the app's icon starts. To start MainActivity would close whatever lies over it: a card sheet, a bank's question,
 * an identity check. So in a running app this one only brings the task to the front, and is gone.
 */
class LauncherActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    if (isTaskRoot) startActivity(Intent(this, MainActivity::class.java))
    finish()
  }
}
