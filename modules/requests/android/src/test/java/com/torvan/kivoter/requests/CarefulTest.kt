package com.torvan.kivoter.requests

import java.io.IOException
import java.net.InetAddress
import java.net.ServerSocket
import java.net.Socket
import java.net.SocketException
import java.util.Collections
import java.util.concurrent.TimeUnit
import kotlin.concurrent.thread
import okhttp3.Dns
import okhttp3.OkHttpClient
import okhttp3.Request
import okhttp3.RequestBody.Companion.toRequestBody
import org.junit.After
import org.junit.Assert.assertEquals
import org.junit.Assert.assertThrows
import org.junit.Test

private val V4: InetAddress = InetAddress.getByName("127.0.0.1")
private val V6: InetAddress = InetAddress.getByName("::1")

/** From now on nobody else gets through, as where an address answers nobody. */
private fun fill(door: ServerSocket) {
  while (runCatching { Socket().connect(door.localSocketAddress, 300) }.isSuccess) Unit
}

/** Takes each request, and does with the line what its path says. With a small door it lets nobody in for a while. */
private class Service(isSlow: Boolean = false) {
  private val door = ServerSocket(0, if (isSlow) 1 else 50, V4)
  val port = door.localPort
  val arrived: MutableList<String> = Collections.synchronizedList(mutableListOf())

  init {
    if (isSlow) fill(door)
    thread(isDaemon = true) {
      if (isSlow) Thread.sleep(4500)
      try {
        while (true) door.accept().let { line -> thread(isDaemon = true) { line.use(::serve) } }
      } catch (_: SocketException) {
        // Closed.
      }
    }
  }

  private fun serve(line: Socket) {
    // As common web servers do.
    line.soTimeout = 5000
    val reader = line.getInputStream().bufferedReader(Charsets.ISO_8859_1)
    try {
      while (true) {
        val (method, path) = (reader.readLine() ?: return).split(" ")
        val head = generateSequence { reader.readLine() }.takeWhile(String::isNotEmpty).map(String::lowercase).toList()
        val length = head.firstOrNull { it.startsWith("content-length:") }?.substringAfter(":")?.trim()?.toInt() ?: 0
        val body = String(CharArray(length) { reader.read().toChar() })
        arrived += "$method $path $body".trim()
        if (path == "/breaks" || (path == "/breaks-once" && arrived.size < 2)) return
        val status = if (path == "/moved") "307 Moved\r\nLocation: /new" else "200 OK"
        line.getOutputStream().write("HTTP/1.1 $status\r\nContent-Length: 2\r\n\r\nok".toByteArray())
      }
    } catch (_: IOException) {
      // Idle for too long.
    }
  }

  fun close() = door.close()
}

class CarefulTest {
  private val service = Service()
  private var addresses = listOf(V4)
  private val names = object : Dns {
    override fun lookup(hostname: String) = addresses
  }

  /** As React Native makes it. After ten seconds the app itself gives up. */
  private val client = OkHttpClient.Builder()
    .readTimeout(0, TimeUnit.SECONDS)
    .callTimeout(10, TimeUnit.SECONDS)
    .careful(names)
    .build()

  private fun ask(path: String, method: String = "GET", body: String? = null, of: Service = service): Int {
    val address = "http://service.test:${of.port}$path"
    return client.newCall(Request.Builder().url(address).method(method, body?.toRequestBody()).build()).execute().use { it.code }
  }

  @After
  fun close() = service.close()

  @Test
  fun `what changes something goes out once, whenever the line breaks`() {
    for ((method, body) in listOf("POST" to "pass=30", "PUT" to "x", "DELETE" to null)) {
      for (isWarm in listOf(false, true)) {
        for (hosts in listOf(listOf(V4), listOf(V4, V4))) {
          addresses = hosts
          client.connectionPool.evictAll()
          if (isWarm) ask("/")
          service.arrived.clear()
          assertThrows(IOException::class.java) { ask("/breaks", method, body) }
          assertEquals(listOf("$method /breaks ${body ?: ""}".trim()), service.arrived)
        }
      }
    }
  }

  @Test
  fun `a question is asked again, and a change follows the service to its new place`() {
    assertEquals(200, ask("/breaks-once"))
    assertEquals(listOf("GET /breaks-once", "GET /breaks-once"), service.arrived)
    assertEquals(200, ask("/moved", "POST", "pass=30"))
    assertEquals(listOf("POST /moved pass=30", "POST /new pass=30"), service.arrived.drop(2))
  }

  @Test
  fun `a change is not lost on a line that the service has closed`() {
    ask("/")
    Thread.sleep(5500)
    assertEquals(200, ask("/", "POST", "pass=30"))
  }

  @Test
  fun `an address that does not answer leaves time for the next one, and may be late itself`() {
    addresses = listOf(V6, V6, V6, V4)
    ServerSocket(service.port, 1, V6).use {
      fill(it)
      assertEquals(200, ask("/", "POST", "pass=30"))
    }
    addresses = listOf(V4)
    val slow = Service(isSlow = true)
    assertEquals(200, ask("/", "POST", "pass=30", slow))
    slow.close()
  }
}
